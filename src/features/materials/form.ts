import { onUnmounted } from 'vue'
import type { WorkflowDefinition } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import { bearer } from '@/backend/upload'
import { storedUserId } from '@/backend/user'
import ApproverChain from '@/engines/form/ApproverChain.vue'
import { approverChain, noApprovers, type Person, type Step } from '@/engines/form/approvers'
import { choicesFrom, named, rowsOf } from '@/engines/form/choices'
import { addToDraft } from '@/engines/form/drafts'
import { custom, files, heading, pick } from '@/engines/form/fields'
import { defineForm, type Check, type Field, type Fields } from '@/engines/form/form'
import { successToast, toast } from '@/platform/notices'
import { turnScreen } from '@/platform/orientation'
import { onBarButton, onShow, useScreen } from '@/screens/hooks'
import RowTable from './RowTable.vue'
import { getAuthDept, getWorkflowDefine, type Department } from './api'

type Key<R> = keyof R & string
/** One chain of approvers, with the department that it belongs to. */
export interface MaterialStep<R> {
  title: string
  placeholder: string
  applyType: string
  department: [id: Key<R>, name: Key<R>]
  nodes: Key<R>
  /** Where the record also keeps the person of the first node, the second … */
  people: [name: Key<R>, userId: Key<R>][]
}
interface MaterialForm<R, Row> {
  blank: () => R
  header: (record: R) => Fields<R>
  /** The key of the list of rows, and the fields of one. */
  rows: Key<R>
  row: (row: Row) => Field<Row>[]
  /** The columns whose titles differ from the fields' names. */
  titles?: { [key in keyof Row]?: string }
  /** The page on which one row is entered. */
  entry: string
  /** A file can be sent along. */
  attaches?: boolean
  steps: MaterialStep<R>[]
  /** What the record carries beyond the input, or in another form. */
  sends: (record: R) => Partial<R>
  checks: [key: Key<R>, text: string][]
  add: (record: R) => Promise<ApiResponse>
}

const noCandidates = '未选择申请部门或该节点职能未配置'
/** An empty list counts too. */
const isMissing = (value: unknown) => String(value ?? '') === ''

/** The frame of the forms with which project staff file material tables. */
export function materialForm<R extends object, Row extends object>(definition: MaterialForm<R, Row>) {
  const columns = definition.row({} as Row).map(({ key, props }) => {
    const { label } = props as { label: string }
    return [key, definition.titles?.[key as keyof Row] ?? label.replace(/：$/, '')]
  })
  return defineForm({
    blank: () => ({
      ...definition.blank(),
      chosen: definition.steps.map(noApprovers),
      files: [] as { name: string }[],
    }),
    form(record) {
      const { leaveAfter } = turnable()
      const write = (key: Key<R>, value: unknown) => Object.assign(record, { [key]: value })
      const departments = choicesFrom(getAuthDept, named<Department>('deptId', 'deptName'))
      void departments.load({ userId: storedUserId(), functionCode: 'operator' })
      const steps = definition.steps.map((step, i) => {
        const chain = approverChain(
          record.chosen[i]!,
          async (deptId?: string | number) => {
            const variants = rowsOf<WorkflowDefinition>(await getWorkflowDefine({ applyType: step.applyType, deptId }))
            return { code: 200, data: variants.slice(0, 1) } // these forms offer no choice between them
          },
          { keepsLast: true },
        )
        void chain.open((record[step.department[0]] as string | undefined) ?? undefined)
        return { ...step, chain }
      })
      const choosing = ({ title, placeholder, department, people, chain }: (typeof steps)[number]): Fields<object> => [
        pick<Record<string, string>>(department[0], title, departments, {
          placeholder,
          changed(deptId, chosen) {
            write(department[1], chosen?.text)
            void chain.load(deptId)
          },
        }),
        custom(ApproverChain, {
          chain,
          title: ({ nodeName }: Step) => nodeName,
          placeholder: ({ userOption }: Step) => (userOption?.length ? '选择审批人' : noCandidates),
          chosen(position: number, { nickName, userId }: Person) {
            const [name, id] = people[position] ?? []
            if (name) write(name, nickName)
            if (id) write(id, userId)
          },
        }),
      ]
      return {
        fields: () => [
          ...definition.header(record),
          custom(RowTable, { title: '物资列表', columns, entry: definition.entry }, definition.rows),
          definition.attaches &&
            files<{ files: { name: string }[] }, { name: string }>('files', `附件 ${record.files.length}/1`, {
              to: '/dev-api/gcgl/file/upload',
              header: bearer,
              max: 1,
              entry: (_, { name }) => ({ name }),
            }),
          heading('审批人选择'),
          ...steps.flatMap(choosing),
        ],
        checks: () => [
          ...definition.checks.map(([key, text]): Check => [isMissing(record[key]), text]),
          ...steps.flatMap(({ chain }) => chain.checks()),
        ],
        send() {
          const { chosen: _, files: __, ...table } = record
          // A chain that never came leaves its key out.
          const nodes = steps.map(({ nodes: key, chain }) => [
            key,
            chain.variants.value.length ? chain.steps.value : undefined,
          ])
          return definition.add({ ...table, ...Object.fromEntries(nodes), ...definition.sends(record) })
        },
        done() {
          void successToast('提交成功！', 2000)
          leaveAfter(2000)
        },
        refused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })
}

/** The page on which a row of such a form is entered. It is handed to the form, which may have to be built anew. */
export const rowForm = <Row extends object>({
  row,
  sends = entered => entered,
  form,
  key,
}: {
  row: (row: Row) => Field<Row>[]
  sends?: (entered: Row) => Row
  form: string
  key: string
}) =>
  defineForm({
    blank: () => ({}) as Row,
    form(record) {
      const { giveBack } = useScreen()
      void turnScreen('portrait-primary')
      return {
        fields: () => row(record),
        submit: '新增',
        async send() {
          if (!giveBack(sends(record))) addToDraft(form, key, sends(record))
        },
      }
    },
  })

/** A wide table is read better on its side. The button in the title bar turns the screen; whoever leaves finds it upright. */
function turnable() {
  const here = useScreen()
  let isUpright = true
  function turn(upright: boolean) {
    isUpright = upright
    void turnScreen(upright ? 'portrait-primary' : 'landscape-primary')
  }
  onShow(() => turn(true))
  onBarButton(({ float }) => float === 'right' && turn(!isUpright))
  onUnmounted(() => turn(true))
  return here
}
