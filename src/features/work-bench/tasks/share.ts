/*
 * Shows one person's share in a task and lets its owner move it from state to state. The share is
 * loaded by the id in the query; its status and user decide which fields, buttons and submit text
 * appear. The submit button and the two extra buttons all end in `change`, which lets one request
 * sequence through at a time and leaves the sending to `store`. After a change the share is loaded
 * again, and that reload, not the change itself, moves the form to its new state.
 */
import { computed, shallowRef } from 'vue'
import { createAction } from '@/backend/inFlight'
import { expectJson, takeLatest } from '@/backend/loading'
import { isOk, listOf, recordOf, textOf } from '@/backend/response'
import { isOwnId, storedUserId } from '@/backend/user'
import { custom, date, locked, select, readOnly } from '@/engines/form/fields'
import { defineForm, type Fields } from '@/engines/form/form'
import { getDutyMapByUser, nameOfDuty, type Duty } from '@/features/assessment/api'
import { numberOf } from '@/platform/figures'
import { successToast, toast } from '@/platform/notices'
import { onShow, useScreen } from '@/screens/hooks'
import { openIfBuilt } from '@/screens/stack'
import { choicesFrom, type Choices } from '@/widgets/choices'
import ValueRow from '@/widgets/ValueRow.vue'
import { addLogEntry, getShare, taskChanged, updateShare, type LogEntry, type Share } from '../api'
import { loadState } from './loadState'
import Log from './Log.vue'
import Progress from './Progress.vue'
import { taskDetails } from './taskDetails'

/**
 * The numbers are the backend's: they are compared with `status` of the loaded share and sent as
 * the new `status`. Finishing sends 1, for example.
 */
const states = { waiting: 0, done: 1, cancelled: 2, refused: 3, running: 4 }
/** The next step in each state. Other states have none. */
const steps: Record<number, { text: string; to: number }> = {
  [states.waiting]: { text: '接受', to: states.running },
  [states.running]: { text: '跟新进度', to: states.running },
  [states.refused]: { text: '转待办', to: states.waiting },
}

const initialValues = () => ({
  /** Incremented at each load. This counts as a change, which the next submission requires. */
  round: 0,
  taskEndTime: '',
  dutyId: undefined as number | undefined,
  completionRate: 0,
  entry: '',
})
type ShareRecord = ReturnType<typeof initialValues>

/** Returns the duties of the user's department and post. */
async function getOwnDuties() {
  // The rest of the response, such as its code and message, is passed on, so a failure still
  // reaches `choicesFrom`.
  const { data, ...response } = await getDutyMapByUser(storedUserId())
  const { deptDuty, postDuty } = data ?? {}
  // Missing data stays missing instead of turning into an empty list.
  return { ...response, data: data && [deptDuty, postDuty].flatMap(list => listOf<Duty>(list)) }
}

/** Returns the fields for the planned end and the duty. */
const planInputs = (share: Partial<Share>, duties: Choices): Fields<ShareRecord> => [
  date('taskEndTime', '预计结束时间', {
    // Keep the planned end valid even if the start was moved behind it.
    min: [share.task_time, share.taskEndTime].map(textOf).filter(Boolean).sort()[0],
    placeholder: '请选择执行时间',
  }),
  select('dutyId', '职责类型', duties, { placeholder: '请选择职责类型', keepsUnlisted: true }),
]
function readOnlyPlan({ taskEndTime, dutyId }: Partial<Share>, duties: Choices) {
  // Ids are compared as text, so 4 matches '4'. If the duty isn't among the choices, its row is
  // left out.
  const duty = duties.list.find(({ value }) => textOf(value) === textOf(dutyId))
  return [
    taskEndTime && readOnly('预计结束时间', textOf(taskEndTime)),
    duty && readOnly('职责类型', duty.text),
  ]
}
/** Links to the page for the work, if there is one. */
function workLink(id: string, { work_detail_land_address, json }: Partial<Share>) {
  const address = textOf(work_detail_land_address)
  // Replaces `{id}` by the encoded id and any other placeholder by nothing: with id 5,
  // `a?id={id}&b={c}` becomes `a?id=5&b=`.
  const fillIn = (_: string, name: string) => (name === 'id' ? encodeURIComponent(id) : '')
  return (
    address !== '' &&
    custom(ValueRow, {
      label: listOf(json).length > 1 ? '填写表单' : '执行工作',
      isLink: true,
      onClick: () => openIfBuilt(address.replace(/\{(\w*)\}/g, fillIn)),
    })
  )
}

/** One person's share in a task. They accept it, update the progress and finish it. For others it is read-only. */
export default defineForm({
  initialValues,
  setup(record, { fill, fillStored }) {
    const { query, setTitle } = useScreen()
    const { id = '' } = query
    const share = shallowRef<Partial<Share>>({})
    // Before the first load the state is -1, which is none of the states and below the 0 that the
    // fields require.
    const state = computed(() => Number(share.value.status ?? -1))
    const isOwn = computed(() => isOwnId(share.value.user_id))
    const isIn = (...expected: number[]) => expected.includes(state.value)
    // Even the owner can't write once the share is done, cancelled or refused.
    const mayWrite = () => isOwn.value && isIn(states.waiting, states.running)
    const duties = choicesFrom(getOwnDuties, list =>
      list.map(duty => ({ value: duty.id, text: nameOfDuty(duty) })),
    )
    const load = takeLatest(
      () => getShare(id),
      ({ data }) => {
        const storedShare = recordOf(data) as Partial<Share> | undefined
        // Without a record in the response, the share shown so far stays as it is.
        if (!storedShare) return
        share.value = storedShare
        setTitle(textOf(storedShare.title))
        const { taskEndTime, dutyId, completionRate } = storedShare
        fillStored({
          taskEndTime: textOf(taskEndTime),
          dutyId: Number(dutyId) || undefined,
          completionRate: numberOf(completionRate),
        })
        fill({ round: record.round + 1, entry: '' })
      },
    )
    if (id) {
      void duties.load()
      onShow(() => load.run())
    }

    /** Sends the new log entry first. If it is refused, the progress isn't sent. */
    async function store(status: number) {
      // Remembers the text that is sent, as the user may go on typing during the request.
      const content = record.entry
      if (state.value === states.running && content) {
        const response = await addLogEntry({ appPendingUserId: id, content })
        if (!isOk(response)) return response
        // Emptied before the update is sent: if that fails, the next try doesn't add the entry
        // again. Text that was changed in the meantime stays.
        if (record.entry === content) record.entry = ''
      }
      // Read after the log request, so edits made while it ran are included.
      const { taskEndTime, dutyId, completionRate } = record
      return updateShare({ id, status, taskEndTime, dutyId, completionRate })
    }
    // Shared by the submit button and both extra buttons, so that any of them blocks the others.
    let isChanging = false
    /** Allows one change at a time: two would add the log entry twice, and the final state would be random. */
    async function change(status: number) {
      if (isChanging) return { code: 0, msg: '正在提交，请稍候' }
      isChanging = true
      // The flag is reset within the returned promise. It is therefore false again when the caller
      // of a finished change gets the response, which the check in `changeButton` relies on.
      const response = expectJson(store(status)).finally(() => (isChanging = false))
      // The log entry may be stored nevertheless. If it weren't shown, the user would write it again.
      response.catch(() => load.run())
      // A failure still reaches the caller, as the handler above is attached to a separate branch
      // of the promise.
      return response
    }
    function onChanged() {
      void successToast('状态修改成功', 2000)
      taskChanged.emit()
      return load.run()
    }
    const changeButton = (status: number, text: string) => {
      const { run, running } = createAction(`share ${id} ${status}`, {
        request: async () => {
          const response = await change(status)
          // A change that is still in flight reloads the task itself.
          if (!isOk(response) && !isChanging) void load.run()
          return response
        },
        onSuccess() {
          fill(record) // these values are stored now
          return onChanged()
        },
      })
      return { text, tap: run, running }
    }
    const refuse = changeButton(states.refused, '拒绝')
    const finish = changeButton(states.done, '完成')

    // The log and the progress can be edited by the owner of a running share. Others, and the
    // owner once it is done, get the log if it has entries, and the stored rate as text, such as
    // 20%. A cancelled share shows no rate.
    const progressFields = () => {
      const entries = listOf<LogEntry>(share.value.follow as unknown)
      const writes = mayWrite()
      const reload = () => load.run()
      return [
        isIn(states.done, states.cancelled, states.running) &&
          (writes || entries.length > 0) &&
          custom(Log, { entries, isOwn: isOwn.value, writes, reload }, 'entry'),
        isIn(states.done, states.running) &&
          (writes
            ? custom(Progress, { label: '工作进度' }, 'completionRate')
            : readOnly('工作进度', `${numberOf(share.value.completionRate)}%`)),
      ]
    }
    const step = () => steps[state.value]
    return {
      staysOpen: true,
      maySubmit: () => isOwn.value && Boolean(step()),
      // This and the next two are getters because the state changes after setup. Plain properties
      // would keep the values for state -1.
      get submitText() {
        return step()?.text
      },
      get question() {
        if (state.value !== states.running) return undefined
        return { title: '跟进进度', content: '您将更新进度是否确认' }
      },
      get buttons() {
        if (!isOwn.value) return []
        return { [states.waiting]: [refuse], [states.running]: [finish] }[state.value] ?? []
      },
      // Until a share is loaded, the loading state stands alone; later it can only add a note
      // above the fields. The fields are locked while a refusal or completion is running.
      fields: () => [
        loadState(load, state.value >= 0),
        state.value >= 0 &&
          locked(refuse.running.value || finish.running.value, [
            readOnly('任务来源', textOf(share.value.assign_user)),
            state.value > 0 && readOnly('状态', textOf(share.value.status_str)),
            taskDetails(share.value),
            state.value !== states.refused &&
              (mayWrite() ? planInputs(share.value, duties) : readOnlyPlan(share.value, duties)),
            progressFields(),
            workLink(id, share.value),
          ]),
      ],
      // Only accepting requires the planned end and the duty. Progress updates and reopening pass
      // without them.
      checks: () =>
        state.value === states.waiting
          ? [
              ['taskEndTime', '请填写预计完成时间'],
              ['dutyId', '请填写工作分类'],
            ]
          : [],
      showError: () => toast('校验失败'),
      send: () => change(step()!.to),
      // The state is still the one before the change here, as the reload comes afterwards. A
      // progress update keeps the state, so it needs neither the message nor the `taskChanged`
      // event.
      onSuccess: () => (state.value === states.running ? load.run() : onChanged()),
      onRefused({ msg }) {
        void toast(msg || '操作失败')
        return load.run()
      },
    }
  },
})
