/*
 * Defines the form that creates a task or, given an `id` in the query, shows and updates an
 * existing one. A stored task is loaded into `task`, from which the handlers, the title and the
 * form's values follow, and `toRequest` turns the values back into a request. Once its date has
 * passed, the fields give way to read-only details and two closing buttons. Saving and closing
 * both announce the change and reload, while a new task leads to its own editor page.
 */
import { computed, shallowRef } from 'vue'
import { createAction } from '@/backend/inFlight'
import { takeLatest } from '@/backend/loading'
import { isOk, listOf, recordOf, textOf } from '@/backend/response'
import { authorizationHeader } from '@/backend/upload'
import { useUser } from '@/backend/user'
import {
  textArea,
  custom,
  date,
  fromPage,
  photos,
  select,
  readOnly,
  text,
  voiceNotes,
} from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addDays, today } from '@/platform/dates'
import { ask, errorToast, successToast } from '@/platform/notices'
import { onShow, useScreen } from '@/screens/hooks'
import { redirect } from '@/screens/stack'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { absoluteUrl } from '@/widgets/preview'
import { staffPicker, taskEditor } from '../addresses'
import {
  closeTask,
  createTask,
  getTask,
  getWorkTypes,
  taskChanged,
  updateTask,
  type Handler,
  type Task,
} from '../api'
import Handlers from './Handlers.vue'
import { loadState } from './loadState'
import { taskDetails } from './taskDetails'

export interface SelectedPerson {
  id: string | number
  name: string
}
const namesOf = (people: SelectedPerson[]) => people.map(({ name }) => name).join(' ')
/**
 * Accepts anything the server sends: a value that isn't an array becomes an empty list, and blank
 * addresses are dropped.
 */
const stored = (addresses: unknown) =>
  (Array.isArray(addresses) ? addresses : []).filter(textOf).map(url => ({ url: textOf(url) }))
const upload = '/dev-api/wx/file/upload'

/**
 * A function, so that each form starts with arrays of its own.
 */
const initialValues = () => ({
  workTypeId: undefined as number | undefined,
  people: [] as SelectedPerson[],
  names: '',
  startTaskTime: addDays(1),
  title: '',
  des: '',
  images: [] as { url: string }[],
  voices: [] as { url: string }[],
})
type TaskRecord = ReturnType<typeof initialValues>

/**
 * `names` is only the display text of `people`, and the two must be set together.
 */
function toFormValues(task: Partial<Task>, people: SelectedPerson[]): TaskRecord {
  return {
    workTypeId: task.work_type,
    people,
    names: namesOf(people),
    startTaskTime: textOf(task.task_time),
    title: textOf(task.title),
    des: textOf(task.des),
    images: stored(task.image_urls),
    voices: stored(task.voice_urls),
  }
}
/**
 * Sends the ids of the people and leaves out `names`. Files go as absolute addresses.
 */
function toRequest({ workTypeId, startTaskTime, title, des, people, images, voices }: TaskRecord) {
  const addresses = (files: { url: string }[]) => files.map(({ url }) => absoluteUrl(url))
  return {
    workTypeId,
    handleUserIds: people.map(({ id }) => id),
    startTaskTime,
    title,
    des,
    voiceUrls: addresses(voices),
    imageUrls: addresses(images),
  }
}

/** Assigns a task to colleagues, and shows their progress. */
export default defineForm({
  initialValues,
  setup(record, { fill, fillStored }) {
    const { query, setTitle, isVisible } = useScreen()
    const { id } = query
    const types = choicesFrom(getWorkTypes, toChoices('id', 'name'))
    void types.load().then(() => {
      // Preselects the first work type for a new task only. The value is checked after loading, so
      // a type picked in the meantime is kept.
      if (!id && record.workTypeId === undefined)
        fill({ workTypeId: types.list[0]?.value as number | undefined })
    })

    const task = shallowRef<Partial<Task>>()
    const handlers = computed(() =>
      listOf<Handler>(task.value?.user_list).filter(({ appPendingUserId }) => appPendingUserId),
    )
    const load = takeLatest(
      () => getTask(id!),
      ({ data }) => {
        const storedTask = recordOf(data) as Partial<Task> | undefined
        // Without a record in the response, `task` keeps its value. On a first load `hasLoaded`
        // therefore stays false, and neither the fields nor submitting become available.
        if (!storedTask) return
        // Must come before `handlers` is read below, as that is computed from `task`.
        task.value = storedTask
        setTitle(textOf(storedTask.title))
        const people = handlers.value.map(({ value, label }) => ({ id: value, name: label }))
        fillStored(toFormValues(storedTask, people))
      },
    )
    if (id) onShow(() => load.run())
    const hasLoaded = () => !id || task.value !== undefined
    // Compares dates as text. A task dated yesterday is over, but one dated today can still be
    // edited. A missing date counts as today, so it isn't over.
    const isOver = computed(() => textOf(task.value?.task_time || today()) < today())

    const contents = () => [
      select('workTypeId', '工作类型', types, {
        placeholder: '请选择工作类型',
        keepsUnlisted: textOf(task.value?.work_type_name) || true,
      }),
      fromPage<typeof record, SelectedPerson[]>('names', '指派人员', {
        page: staffPicker,
        query: { deptId: useUser().deptId, handleUser: record.people },
        toText: namesOf,
        placeholder: '请选择指派人员',
        // The field itself holds only the names. This keeps the people in step with them, because
        // the request takes its ids from `people`.
        onChange: (_, people) => (record.people = people),
      }),
      date('startTaskTime', '执行时间', { min: today() }),
      text('title', '工作标题'),
      textArea('des', '问题描述', { max: 1024, placeholder: '请具体描述您描述工作内容' }),
      photos('images', '图片', {
        to: upload,
        header: authorizationHeader,
        toEntry: ({ url }) => ({ url }),
        urlOf: ({ url }) => url,
        albumOnly: true,
        max: Infinity,
        question: '确认要删除该图片?',
        errorText: '上传图片失败！',
      }),
      voiceNotes('voices', '语音', { to: upload }),
    ]
    const close = (status: 1 | 2, name: string) => {
      const content = `将待办任务修改为${name}`
      const { run } = createAction(`task ${id}`, {
        request: async () => {
          const response = await closeTask(id!, status)
          // After a refusal the task is loaded again, as its state on the server may differ from
          // what is shown.
          if (!isOk(response)) void load.run()
          return response
        },
        onSuccess() {
          taskChanged.emit()
          return load.run()
        },
      })
      return {
        text: name,
        // Nothing is sent unless the user confirms.
        tap: async () => (await ask({ title: '状态变更', content })) && run(),
      }
    }
    // A new task has no id to close, so it gets no buttons.
    const closing = id ? [close(1, '结束'), close(2, '取消')] : []
    return {
      staysOpen: Boolean(id),
      maySubmit: () => !isOver.value && hasLoaded(),
      // A getter, because `setup` runs before the task has loaded. A plain value would fix the
      // buttons while `isOver` is still false.
      get buttons() {
        return isOver.value ? closing : []
      },
      fields: () => [
        loadState(load, hasLoaded()),
        hasLoaded() && [
          task.value && readOnly('状态', textOf(task.value.status_str)),
          isOver.value ? taskDetails(task.value!) : contents(),
          handlers.value.length > 0 && custom(Handlers, { handlers: handlers.value }),
        ],
      ],
      showError: errorToast,
      // Only these two fields are checked here. A task without people passes.
      checks: () => [
        ['title', '请输入工作标题!'],
        ['des', '请描述工作内容!'],
      ],
      send() {
        const body = toRequest(record)
        // The presence of `id` decides between updating and creating, as it does throughout this
        // form.
        return id ? updateTask({ ...body, id }) : createTask(body)
      },
      onSuccess({ data }) {
        void successToast('提交成功')
        taskChanged.emit()
        if (id) return load.run()
        const created = recordOf(data)?.id
        // Moves on only while this page is still visible, so a user who has already left isn't
        // pulled to the new task. The editor then opens with an id and loads what was stored.
        if (created && isVisible.value) return redirect(taskEditor, { id: created })
      },
    }
  },
})
