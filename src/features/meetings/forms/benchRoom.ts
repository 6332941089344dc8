import { textArea, dateTime, heading, number, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { now } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { bookBenchRoom, getBenchMeetings, getBenchRooms } from '../api'

const yesAndNo = [
  { value: '0', text: '是' },
  { value: '1', text: '否' },
]

/** Books a room for a meeting. */
export default defineForm({
  initialValues: () => ({
    tmeetsId: undefined as string | number | undefined,
    meetId: undefined as string | number | undefined,
    peopleNumber: '',
    startTime: '',
    stopTime: '',
    isHelp: '',
    isNoticeLeader: '',
    remark: '',
  }),
  setup(record, { reset }) {
    const meetings = choicesFrom(getBenchMeetings, toChoices('id', 'name'))
    const rooms = choicesFrom(getBenchRooms, toChoices('id', 'name'))
    void meetings.load()
    void rooms.load()
    const min = now()
    return {
      submitText: '确定',
      fields: () => [
        heading('会议室申请'),
        select('tmeetsId', '会议选择', meetings),
        select('meetId', '会议室', rooms),
        number('peopleNumber', '参会人数'),
        dateTime('startTime', '会议开始时间', { min }),
        dateTime('stopTime', '会议结束时间', { min }),
        heading('其他事项'),
        select('isHelp', '是否需要综合管理部协助', yesAndNo),
        select('isNoticeLeader', '是否需要提前通知分管领导', yesAndNo),
        textArea('remark', '备注', { max: 180, placeholder: '请输入会议备注事项' }),
      ],
      checks: () => [
        ['tmeetsId', '请选择会议'],
        ['meetId', '请选择会议室'],
        ['peopleNumber', '请输入参会人数'],
        ['stopTime', '请输入会议结束时间'],
        ['startTime', '请选择会议开始时间'],
        ['isHelp', '请选择是否需要综合管理部协助'],
        ['isNoticeLeader', '请选择是否需要提前通知分管领导'],
      ],
      send: () => bookBenchRoom({ ...record, meetId: record.meetId!, tmeetsId: record.tmeetsId! }),
      onSuccess() {
        void toast('新增会议室申请成功')
        reset()
      },
    }
  },
})
