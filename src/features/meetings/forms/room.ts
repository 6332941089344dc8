import { textArea, dateTime, select, text, toggle } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { bookRoom, getMeetList, getRoomList } from '../api'
import { meetingPages } from '../topicKinds'
import { applicationOptions } from './applicationOptions'

export default defineForm({
  initialValues: () => ({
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
  setup(record) {
    const meetings = choicesFrom(getMeetList, toChoices('id', 'name'))
    const rooms = choicesFrom(getRoomList, toChoices('id', 'name'))
    void meetings.load()
    void rooms.load()
    return {
      ...applicationOptions(`${meetingPages}/meetingroom/record`),
      heading: '会议室申请',
      fields: () => [
        text('peopleNumber', '参会人数', { required: true }),
        select('meeting', '会议名称', meetings, {
          onChange: (_, selected) => (record.name = selected?.text ?? ''),
        }),
        select('room', '会议室名称', rooms),
        dateTime('startTime', '开始时间'),
        dateTime('stopTime', '结束时间'),
        toggle('isHelp', '需综合管理部帮助'),
        toggle('isNoticeLeader', '需提前通知分管领导'),
        textArea('remark', '备注', { max: 100 }),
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
