/*
 * Builds the application to swap a duty with a colleague or hand it over. The user's own duties
 * and the colleagues load when the form opens, while the colleague's duties load for each
 * selection. The type decides whether a date of the colleague is shown, required and sent.
 */
import { isCode } from '@/backend/response'
import { textArea, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { choicesFrom, toChoices, numberedFrom1 } from '@/widgets/choices'
import {
  addDutyChange,
  getDutyColleagues,
  getOwnDuties,
  getDutiesOf,
  type KqDutyDate,
} from '../api'
import { applicationOptions, isLonger } from '../applicationOptions'

/**
 * The position of 换班 in the choices of the `type` field, counted from 1. Keep the two in step.
 */
const swap = 1
const dates = toChoices('date', 'date')

export default defineForm({
  initialValues: () => ({
    date: undefined as string | undefined,
    type: undefined as number | undefined,
    toUserId: undefined as number | undefined,
    toDate: undefined as string | undefined,
    reason: '',
  }),
  setup(record) {
    const ownDuties = choicesFrom(getOwnDuties, (rows: KqDutyDate[]) =>
      dates(rows.filter(({ state }) => isCode(state, 0) || isCode(state, -1))),
    )
    const colleagues = choicesFrom(getDutyColleagues, toChoices('userId', 'nickName'))
    const colleagueDuties = choicesFrom(getDutiesOf, dates)
    void ownDuties.load()
    void colleagues.load()
    // A restored draft may already name a colleague, and `onChange` doesn't run for that.
    if (record.toUserId) void colleagueDuties.load({ userId: record.toUserId })
    return {
      ...applicationOptions('onduty', '换班申请'),
      // Must stay after the spread, since it replaces the shared `onSuccess`: this form shows a
      // toast without opening the records.
      onSuccess: () => void successToast('提交成功'),
      fields: () => [
        select('date', '值班日期', ownDuties, { empty: '没有可以换的值班日期' }),
        select('type', '值班类型', numberedFrom1('换班', '替班')),
        select('toUserId', '换班人员', colleagues, {
          onChange(userId) {
            // Clear the date: it is one of the previously selected colleague.
            record.toDate = undefined
            // Empties the list at once, so the old dates can't be picked while the next request
            // runs.
            colleagueDuties.clear()
            if (userId) void colleagueDuties.load({ userId: Number(userId) })
          },
        }),
        record.type === swap &&
          select('toDate', '换班日期', colleagueDuties, { empty: '先选择有值班的换班人员' }),
        textArea('reason', '换班原因', { max: 100 }),
      ],
      // An entry whose first element is `false` doesn't apply, so `toDate` is only required for a
      // swap.
      checks: () => [
        ['date', '请选择值班日期'],
        ['type', '请选择换班类型'],
        ['toUserId', '请选择换班人员'],
        [record.type === swap && 'toDate', '请选择换班日期'],
        ['reason', '请输入换班原因'],
        [isLonger(record.reason, 100), '换班原因限制100个字符', 'reason'],
      ],
      // A date left from an earlier choice of 换班 isn't sent with 替班, because spreading `false`
      // adds nothing.
      send: () =>
        addDutyChange({
          type: record.type!,
          date: record.date!,
          toUserId: record.toUserId!,
          reason: record.reason,
          ...(record.type === swap && { toDate: record.toDate }),
        }),
    }
  },
})
