import { ref } from 'vue'
import { takeLatest } from '@/backend/loading'
import { listOf, recordOf, textOf, type ApiRecord } from '@/backend/response'
import { textArea, custom, dateTime, heading, people, select, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { now } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { choicesFrom, toChoices } from '@/widgets/choices'
import StaleNote from '@/widgets/StaleNote.vue'
import { addMeeting, changeMeeting, getBenchMeetTypes, getLeaders, getMeeting } from '../api'

type Leader = { userId: string | number; nickName: string }
/** Returns the leaders from their ids and names, both comma-separated. */
const leadersOf = (ids: unknown, names: unknown): Leader[] => {
  const nicknames = textOf(names).split(',')
  return textOf(ids)
    .split(',')
    .filter(Boolean)
    .map((userId, i) => ({ userId, nickName: nicknames[i] || userId }))
}

/** Converts a stored meeting to values of the form. `listed` are the leaders that can be selected. */
function toFormValues(meeting: ApiRecord, listed: Leader[]) {
  // The ids are texts here, but may be numbers in the list.
  const ids = new Set(textOf(meeting.meetLeader).split(','))
  const listedLeaders = listed
    .filter(({ userId }) => ids.has(String(userId)))
    .map(({ userId, nickName }) => ({ userId, nickName }))
  return {
    name: textOf(meeting.name),
    context: textOf(meeting.context),
    address: textOf(meeting.address),
    tradeTime: textOf(meeting.tradeTime),
    moderator: textOf(meeting.moderator),
    meetDept: textOf(meeting.meetDept),
    meetVisitor: textOf(meeting.meetVisitor),
    leaders: [
      ...listedLeaders,
      // Keep invited leaders who are no longer in the list.
      ...leadersOf(meeting.meetLeader, meeting.leaderNames).filter(
        ({ userId }) => !listedLeaders.some(each => String(each.userId) === userId),
      ),
    ],
    remark: textOf(meeting.remark),
  }
}

/** Creates a meeting, or edits one that the user has created. */
export default defineForm({
  initialValues: () => ({
    typeId: undefined as string | number | undefined,
    name: '',
    context: '',
    address: '',
    tradeTime: '',
    moderator: '',
    meetDept: '',
    meetVisitor: '',
    leaders: [] as Leader[],
    remark: '',
  }),
  setup(record, { fillStored, reset }) {
    const { query, setTitle, leaveAfter } = useScreen()
    const id = query.showEdit === 'true' ? query.meetId : undefined
    setTitle(id ? '修改会议' : '新增会议')
    const types = choicesFrom(getBenchMeetTypes, toChoices('id', 'name'))
    const leaders = choicesFrom(getLeaders, toChoices('userId', 'nickName'))
    const storedType = ref('')
    /** False until the stored meeting has loaded, so that a submission can't overwrite it. */
    const hasLoaded = ref(!id)
    const stored = takeLatest(
      async () => {
        const [response] = await Promise.all([getMeeting(id!), types.load(), leaders.load()])
        return response
      },
      ({ data }) => {
        const meeting = recordOf(data)
        if (!meeting) return
        hasLoaded.value = true
        storedType.value = textOf(meeting.typeName)
        const type = types.list.find(({ text }) => text === meeting.typeName)
        const typeId = (meeting.typeId as string | number | null | undefined) ?? type?.value
        const listed = listOf<{ row?: Leader }>(leaders.list).flatMap(({ row }) => row ?? [])
        fillStored({ typeId, ...toFormValues(meeting, listed) }, meeting)
      },
    )
    if (id) void stored.run()
    else void Promise.all([types.load(), leaders.load()])
    const min = now()
    return {
      submitText: id ? '修改' : '新增',
      maySubmit: hasLoaded,
      fields: () => [
        stored.failed.value &&
          custom(StaleNote, { failed: true, loading: stored.loading.value, onRetry: stored.run }),
        heading('会议事项'),
        select('typeId', '会议类型', types, {
          keepsUnlisted: id ? storedType.value || true : false,
        }),
        text('name', '会议名称'),
        text('context', '会议内容'),
        text('address', '会议地址'),
        dateTime('tradeTime', '会议时间', { min }),
        heading('会议事项'),
        text('moderator', '会议主持'),
        text('meetDept', '参会部门'),
        text('meetVisitor', '参会人员'),
        people('leaders', '参会领导', leaders),
        textArea('remark', '备注', { max: 180, placeholder: '请输入会议备注事项' }),
      ],
      checks: () => [
        ['typeId', '请选择会议类型'],
        ['name', '请输入会议名称'],
        ['context', '请输入会议内容'],
        ['address', '请输入会议地址'],
        ['tradeTime', '请选择会议时间'],
        ['moderator', '请输入会议主持'],
        ['meetDept', '请输入参会部门'],
        ['meetVisitor', '请输入参会人员'],
        ['leaders', '请选择参会领导'],
      ],
      send() {
        const { leaders: selected, typeId, ...rest } = record
        const body = {
          ...rest,
          typeId: typeId!,
          meetLeader: selected.map(({ userId }) => userId).join(','),
        }
        return id ? changeMeeting({ ...body, id }) : addMeeting(body)
      },
      onSuccess() {
        void toast(id ? '修改会议成功' : '新增会议成功')
        if (id) leaveAfter(1100)
        else reset()
      },
    }
  },
})
