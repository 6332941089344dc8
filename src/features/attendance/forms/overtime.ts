/*
 * Builds the overtime application from a type, a date and a reason. The date is kept without
 * leading zeros, such as 2024-3-5, from the initial value on.
 */
import { textArea, date, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today, withoutLeadingZeros } from '@/platform/dates'
import { numberedFrom1 } from '@/widgets/choices'
import { addOvertime } from '../api'
import { applicationOptions, isLonger } from '../applicationOptions'

export default defineForm({
  initialValues: () => ({
    dayType: undefined as number | undefined,
    date: withoutLeadingZeros(today()),
    reason: '',
  }),
  setup: record => ({
    ...applicationOptions('overtime', '加班申请'),
    fields: () => [
      select('dayType', '加班类型', numberedFrom1('普通加班', '值班加班')),
      date('date', '加班日期', { max: '2030-12-31' }),
      textArea('reason', '加班事由', { max: 100, required: true }),
    ],
    checks: () => [
      ['dayType', '请选择加班类型'],
      ['date', '请选择加班日期'],
      [!record.reason.trim(), '请输入加班事由', 'reason'],
      [isLonger(record.reason, 100), '加班事由限制100个字符', 'reason'],
    ],
    // Trims only the copy that is sent, so the text on screen stays as typed if the server refuses
    // it.
    send: () => addOvertime({ ...record, dayType: record.dayType!, reason: record.reason.trim() }),
  }),
})
