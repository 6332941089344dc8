/*
 * Builds the outing application for leading staff, with departure and return times, places,
 * transport, meals and witnesses. Every field is required. The witnesses are kept as persons for
 * display and reduced to their ids on sending.
 */
import { textArea, dateTime, people, type Person } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { today } from '@/platform/dates'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { getCompanions, addOuting } from '../api'
import { applicationOptions } from '../applicationOptions'

export default defineForm({
  initialValues: () => ({
    startDate: today(),
    endDate: today(),
    startPlace: '',
    routePlace: '',
    endPlace: '',
    transport: '',
    meals: '',
    reason: '',
    witnesses: [] as Person[],
  }),
  setup(record) {
    // Computed once when the form is set up, and shared by both time fields.
    const bounds = { min: today(), max: '2034-01-01' }
    const colleagues = choicesFrom(getCompanions, toChoices('userId', 'nickName'))
    return {
      ...applicationOptions('out', '外出审批(适用于编制内领导干部)'),
      fields: () => [
        dateTime('startDate', '外出出发时间', bounds),
        dateTime('endDate', '外出返回时间', bounds),
        textArea('startPlace', '出发地点'),
        textArea('routePlace', '途径地点'),
        textArea('endPlace', '到达地点'),
        textArea('transport', '交通方式'),
        textArea('meals', '用餐方式'),
        textArea('reason', '外出具体事由'),
        people('witnesses', '请选择证明人', colleagues),
      ],
      // The order differs from that of the fields: the places, transport and meals come before the
      // times.
      checks: () => [
        ['startPlace', '请输入出发地点'],
        ['routePlace', '请输入途径地点'],
        ['endPlace', '请输入到达地点'],
        ['transport', '请输入交通方式'],
        ['meals', '请输入用餐方式'],
        ['startDate', '请选择开始日期'],
        ['endDate', '请选择结束日期'],
        ['reason', '请输入外出具体事由'],
        ['witnesses', '请选择证明人'],
      ],
      // Takes `witnesses` out of the body, where `userList` stands for them: a witness with the
      // `userId` 3002 becomes `[3002]`.
      send() {
        const { witnesses, ...rest } = record
        return addOuting({ ...rest, userList: witnesses.map(({ userId }) => userId) })
      },
    }
  },
})
