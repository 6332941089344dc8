import { area, dayAndTime, pick, text, toggle } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { choicesFrom, named } from '@/widgets/choices'
import { bookRoom, getMeetList, getRoomList } from '../api'
import { meet } from '../topicKinds'
import { filing } from './filing'

export default defineForm({
  blank: () => ({
    peopleNumber: '',
    meeting: undefined as string | number | undefined,
    name: '',
    room: undefined as string | number | undefined,
    startTime: '',
    stopTime: '',
    isHelp: false,
    isNoticeLeader: false,
    remark: '',
  }),
  form(record) {
    const meetings = choicesFrom(getMeetList, named('id', 'name'))
    const rooms = choicesFrom(getRoomList, named('id', 'name'))
    void meetings.load()
    void rooms.load()
    return {
      ...filing(`${meet}/meetingroom/record`),
      heading: '会议室申请',
      fields: () => [
        text('peopleNumber', '参会人数'),
        pick('meeting', '会议名称', meetings, {
          changed: (_, chosen) => (record.name = chosen?.text ?? ''),
        }),
        pick('room', '会议室名称', rooms),
        dayAndTime('startTime', '开始时间'),
        dayAndTime('stopTime', '结束时间'),
        toggle('isHelp', '需综合管理部帮助'),
        toggle('isNoticeLeader', '需提前通知分管领导'),
        area('remark', '备注', { max: 100 }),
      ],
      checks: () => [
        [!record.peopleNumber.trim(), '请输入参会人数', 'peopleNumber'],
        ['meeting', '请选择会议'],
        ['room', '请选择会议室'],
        ['startTime', '请选择开始时间'],
        ['stopTime', '请选择结束时间'],
      ],
      send() {
        const { meeting, room, isHelp, isNoticeLeader, ...rest } = record
        return bookRoom({
          ...rest,
          tmeetsId: meeting!,
          meetTopicsId: meeting!,
          meetId: room!,
          isHelp: isHelp ? 0 : 1,
          isNoticeLeader: isNoticeLeader ? 0 : 1,
        })
      },
    }
  },
})
