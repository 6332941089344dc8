/*
 * Adds or updates the contract period and price of the project whose number is in the page's
 * query. `stored` ties the steps together: loading fills it and the inputs, the checks refuse a
 * submission while it is undefined, and `send` chooses the request by the id in it. A success
 * clears it and loads again, so that a second save updates the new record.
 */
import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { isOk, textOf } from '@/backend/response'
import { custom, number } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast, toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import StaleNote from '@/widgets/StaleNote.vue'
import { addSchedule, getSchedule, updateSchedule, type Schedule } from '../api'
import { decimalFormatter } from './decimal'

/**
 * Accepts "30", but not "0", "030", "1.5" or an empty text.
 */
const isDays = (text: string) => /^[1-9]\d*$/.test(text)

/** The contract period of a project, and its price. */
export default defineForm({
  initialValues: () => ({ projectManageTime: '', projectCreatePrice: '' }),
  setup(record, { fillStored }) {
    const { projectNumber = '' } = useScreen().query
    const stored = shallowRef<Partial<Schedule>>()
    const { run, loading, failed } = takeLatest(
      getSchedule,
      response => {
        if (!isOk(response)) return void toast(response.msg || '没有加载出来')
        // Missing data means that no record exists yet: the empty object satisfies the check for a
        // finished load, but has no id, so `send` adds a record.
        stored.value = response.data ?? {}
        fillStored({
          projectManageTime: textOf(stored.value.projectManageTime),
          projectCreatePrice: textOf(stored.value.projectCreatePrice),
        })
      },
      { refusals: true },
    )
    const load = () => run(projectNumber)
    void load()
    const action = () => (stored.value?.projectManageId ? '修改' : '新增')
    function warn() {
      if (!record.projectManageTime) void toast('请输入合同工期天数')
      else if (!isDays(record.projectManageTime)) void toast('输入的不是正整数')
    }
    return {
      fields: () => [
        failed.value && custom(StaleNote, { loading: loading.value, failed: true, onRetry: load }),
        number('projectManageTime', '合同工期(天):', {
          placeholder: '请填写合同工期天数',
          max: 6,
          onBlur: warn,
        }),
        number('projectCreatePrice', '合同造价(万元):', {
          placeholder: '请输入合同造价',
          max: 19,
          formatter: decimalFormatter(6, 12),
        }),
      ],
      checks: () => [
        ['projectManageTime', '请输入合同工期天数'],
        [!isDays(record.projectManageTime), '输入的不是正整数', 'projectManageTime'],
        ['projectCreatePrice', '请输入合同造价'],
        // Until it has loaded, it is unknown whether to add or update the record.
        [!stored.value, '工期信息还没有加载出来，请稍候'],
      ],
      submitText: '保存',
      submitsInBar: true,
      staysOpen: true,
      send() {
        const { projectManageId } = stored.value ?? {}
        return projectManageId
          ? updateSchedule({ ...record, projectManageId })
          : addSchedule({ ...record, projectNumber })
      },
      onRefused: ({ msg }) => toast(msg || `工期信息${action()}失败`),
      onSuccess() {
        // The message must come before `stored` is cleared: `action` reads the id from it, and
        // would report an update as an addition afterwards.
        void successToast(`工期信息${action()}成功`)
        stored.value = undefined // blocks another submission until the new id has loaded
        void load()
      },
    }
  },
})
