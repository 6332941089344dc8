import { isOk, listOf, parseJson, recordOf, textOf, type Unchecked } from '@/backend/response'
import { textArea, files, heading, rows } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { open } from '@/screens/stack'
import {
  addWorkRecord,
  checkSubmittedToday,
  nameOfDuty,
  updateWorkRecord,
  type DutyMap,
  type DutyRecordEntry,
  type DutyRecordMap,
  type UploadedFile,
  type WorkRecord,
} from './api'
import { uploadOptions } from './uploadOptions'

/** The data from which the form for a day's work log is created. */
export interface WorkDay {
  day: string
  userId: string | number
  /** The log, if the day has one. */
  record?: Unchecked<WorkRecord>
  duties: Unchecked<DutyMap>
}
const blankEntry = (): DutyRecordEntry => ({ content: '', filesList: [] })

function entriesOf(record?: Unchecked<WorkRecord>): DutyRecordMap {
  const map = recordOf(parseJson(record?.recordJson)) ?? {}
  return Object.fromEntries(
    Object.entries(map).map(([duty, entries]) => [
      duty,
      listOf<DutyRecordEntry>(entries).map(({ content, filesList }) => ({
        content: textOf(content),
        filesList: listOf<UploadedFile>(filesList),
      })),
    ]),
  )
}

/** Creates the form for the work log of a day, with entries for each duty of the user's post and department. */
export function workLog({ day, userId, record: stored, duties }: WorkDay) {
  // A duty of the post and one of the department may have the same id. They share a list of entries then.
  const names = new Map<string, string>()
  const [ofPost, ofDepartment] = [duties.postDuty, duties.deptDuty].map(list =>
    listOf(list).flatMap(duty => {
      const [key, name] = [textOf(duty.id), nameOfDuty(duty)]
      const knownName = names.get(key)
      names.set(key, knownName ? `${knownName}、${name}` : name)
      return knownName === undefined ? key : []
    }),
  )
  const groups = { 岗位职责: ofPost!, 部门职责: ofDepartment! }
  const storedEntries = entriesOf(stored)

  return defineForm<DutyRecordMap>({
    initialValues: () => Object.fromEntries([...names.keys()].map(id => [id, []])),
    setup(record, { fillStored }) {
      fillStored(storedEntries)
      let isNew = true
      return {
        fields: () =>
          Object.entries(groups).map(([title, list]) => [
            list.length > 0 && heading(title),
            ...list.map(id =>
              rows<DutyRecordMap, DutyRecordEntry>(id, names.get(id)!, {
                addButtons: { [names.get(id)!]: blankEntry },
                removable: true,
                fields: () => [
                  textArea('content', '工作内容', {
                    placeholder: '同一职责的多项工作可拆分填写...',
                  }),
                  files('filesList', '附件', uploadOptions),
                ],
              }),
            ),
          ]),
        async send() {
          const filed = await checkSubmittedToday({ date: day, userId })
          if (!isOk(filed)) return filed
          isNew = filed.data !== true
          // Leave out duties without entries, unless they had some before.
          const filledIn = Object.entries(record).filter(
            ([id, list]) => list.length || id in storedEntries,
          )
          const log = {
            morningDone: '',
            afternoonDone: '',
            overtimeDone: '',
            status: '',
            ...stored,
            userId,
            recordDate: day,
            params: { dutyRecordMap: Object.fromEntries(filledIn) },
          } as WorkRecord
          return isNew ? addWorkRecord(log) : updateWorkRecord(log)
        },
        staysOpen: true,
        onSuccess: () => successToast(isNew ? '提交成功' : '修改成功'),
        buttons: [
          {
            text: '历史日记',
            tap: () =>
              open('/pages/modules/officeAuto/workRecord/workRecordPersonalList', { userId }),
          },
        ],
      }
    },
  })
}
