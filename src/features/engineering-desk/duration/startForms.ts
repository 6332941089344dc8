/*
 * Builds the two forms for batches of work: one adds a batch, the other passes or refuses an
 * existing one. Both get a `close` callback, which they call without an argument on cancelling and
 * with true after a success; a refusal only shows a message, so the input stays.
 */
import type { ApiResponse } from '@/backend/request'
import { isCode, textOf, type Unchecked } from '@/backend/response'
import { textArea, date, number, readOnly } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast, toast } from '@/platform/notices'
import { addStart, passCheckedStart, passStart, refuseStart, type Start } from '../api'
import { decimalFormatter } from './decimal'

/** Closes the form. `isDone` is true if it was submitted, so that the list must be reloaded. */
export type Close = (isDone?: boolean) => void

/**
 * Prefers the message of the response, and falls back to the given text if that is empty.
 */
const showRefusal =
  (text: string) =>
  ({ msg }: ApiResponse) =>
    toast(msg || text)
const rangeError = '只能输入[0,100]区间的数'

/** Defines the form that adds a batch of work. */
export const addForm = (projectNumber: string, close: Close) =>
  defineForm({
    initialValues: () => ({
      startProjectRemark: '',
      startProjectTime: '',
      startProjectPriceRatio: '',
    }),
    setup: record => ({
      heading: '请填写开工信息',
      fields: () => [
        textArea('startProjectRemark', '开工内容:', { placeholder: '请填写开工内容', max: 255 }),
        date('startProjectTime', '开工时间:'),
        number('startProjectPriceRatio', '造价占比:', {
          placeholder: '请输入造价占比，单位(%)',
          formatter: decimalFormatter(2, 3),
          // Clears "150" as soon as the field loses focus, since the formatter allows any three
          // digits. An empty field counts as 0 here, and is left to the checks.
          onBlur() {
            if (Number(record.startProjectPriceRatio) <= 100) return
            record.startProjectPriceRatio = ''
            void toast(rangeError)
          },
        }),
      ],
      checks: () => [
        ['startProjectRemark', '请输入开工内容'],
        ['startProjectTime', '请输入开工时间'],
        ['startProjectPriceRatio', '请输入造价占比'],
        // A restored draft may contain it if the app was closed before the field lost focus.
        [Number(record.startProjectPriceRatio) > 100, rangeError, 'startProjectPriceRatio'],
      ],
      buttons: [{ text: '取消', tap: () => close() }],
      submitText: '确定',
      send: () => addStart({ ...record, projectNumber }),
      onRefused: showRefusal('开工信息新增失败'),
      onSuccess() {
        void successToast('开工信息新增成功')
        close(true)
      },
    }),
  })

/** Defines the form that approves or rejects a batch of work. */
export const reviewForm = (
  { startProjectManageId: id, startProjectRemark, approvalState }: Unchecked<Start>,
  close: Close,
) =>
  defineForm({
    initialValues: () => ({ refuseReson: '' }),
    setup: record => ({
      heading: '请审核开工信息',
      fields: () => [
        readOnly('开工内容:', textOf(startProjectRemark)),
        textArea('refuseReson', '审批回复', { placeholder: '若不通过,请填写回复内容', max: 250 }),
      ],
      buttons: [{ text: '取消', tap: () => close() }],
      refuseText: '不通过',
      submitText: '通过',
      async send(agreed) {
        // State 2 is passed by `passStart`, any other state by `passCheckedStart`.
        if (agreed) return (isCode(approvalState, 2) ? passStart : passCheckedStart)(id)
        // Rejecting needs a reason. The object has the shape of a refused response, so `onRefused`
        // shows its message without a request being sent.
        if (!record.refuseReson) return { code: 0, msg: '请输入审批回复' }
        return refuseStart({ startProjectManageId: id, refuseReson: record.refuseReson })
      },
      onRefused: showRefusal('审批失败'),
      onSuccess() {
        void successToast('审批成功')
        close(true)
      },
    }),
  })
