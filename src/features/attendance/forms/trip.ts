/*
 * Builds the business trip application. The number of days is never stored: it is derived from the
 * two dates for display, for the check and for the request. Companions are kept as persons and
 * sent as ids.
 */
import dayjs from 'dayjs'
import { textArea, date, files, people, select, readOnly, type Person } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today } from '@/platform/dates'
import { choicesFrom, toChoices, numberedFrom1 } from '@/widgets/choices'
import { previewFile } from '@/widgets/preview'
import { addTrip, getTravellers, type KqTravelApply } from '../api'
import { applicationOptions, isLonger } from '../applicationOptions'

export default defineForm({
  initialValues: () => ({
    startDate: today(),
    endDate: today(),
    transport: undefined as number | undefined,
    place: '',
    reason: '',
    upload: [] as KqTravelApply['upload'],
    companions: [] as Person[],
  }),
  setup(record) {
    const colleagues = choicesFrom(getTravellers, toChoices('userId', 'nickName'))
    // Counts both end days: 2024-03-05 to 2024-03-07 gives 2 + 1 = 3, and a single day gives 1. An
    // end one day before the start gives 0, which the check refuses.
    const length = () => dayjs(record.endDate).diff(record.startDate, 'day') + 1
    return {
      ...applicationOptions('travel', '出差申请'),
      fields: () => [
        date('startDate', '开始日期', {
          min: today(),
          // Sets the end to the new start on every change, even if the end was later, so a longer
          // trip needs its end selected again.
          onChange: start => {
            record.endDate = start
          },
        }),
        date('endDate', '结束日期', { min: record.startDate, max: '2030-12-31' }),
        readOnly('出差天数', length()),
        select('transport', '交通工具', numberedFrom1('火车', '飞机', '汽车', '其他')),
        textArea('place', '出差地点及行程', { placeholder: '请输入出差行程' }),
        textArea('reason', '出差事由', { max: 100 }),
        files('upload', '上传附件(请按要求提交已审核方案材料)', {
          to: '/kq/api/leave/upload',
          max: 3,
          maxBytes: 30 * 1024 ** 2,
          accept: '.png,.jpg,.jpeg,.pdf',
          button: '+附件上传',
          // The server's answer supplies the address and the chosen file supplies the name. Each
          // is stored under two keys; `open` reads `url`.
          toEntry: ({ url }, { name }) => ({ name, img: url, url, fileName: name }),
          open: ({ url }) => previewFile(url),
          errorText: name => `${name}上传失败`,
        }),
        people('companions', '请选择出差陪同人员', colleagues),
      ],
      // The negated comparison also catches NaN, which an invalid date gives and for which
      // `length() <= 0` would be false.
      checks: () => [
        ['startDate', '请选择开始日期'],
        ['endDate', '请输入结束日期'],
        [!(length() > 0), '出差天数不正确', 'endDate'],
        ['transport', '请选择交通工具'],
        ['place', '请输入出差地点及行程'],
        ['reason', '请输入出差事由'],
        [isLonger(record.reason, 100), '出差事由限制100个字符', 'reason'],
      ],
      // `day` and `userIds` aren't fields of the record, so they are added here, and `companions`
      // is left out.
      send() {
        const { companions, ...rest } = record
        return addTrip({
          ...rest,
          transport: record.transport!,
          day: length(),
          userIds: companions.map(({ userId }) => userId),
        })
      },
    }
  },
})
