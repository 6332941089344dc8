import { area, day, pick } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today, unpadded } from '@/platform/dates'
import { numbered } from '@/widgets/choices'
import { addOvertime } from '../api'
import { filing, isLonger } from '../filing'

export default defineForm({
  blank: () => ({
    dayType: undefined as number | undefined,
    date: unpadded(today()),
    reason: '',
  }),
  form: record => ({
    ...filing('overtime', '加班申请'),
    fields: () => [
      pick('dayType', '加班类型', numbered('普通加班', '值班加班')),
      day('date', '加班日期', { max: '2030-12-31' }),
      area('reason', '加班事由', { max: 100 }),
    ],
    checks: () => [
      ['dayType', '请选择加班类型'],
      ['date', '请选择加班日期'],
      [!record.reason.trim(), '请输入加班事由', 'reason'],
      [isLonger(record.reason, 100), '加班事由限制100个字符', 'reason'],
    ],
    send: () => addOvertime({ ...record, dayType: record.dayType!, reason: record.reason.trim() }),
  }),
})
