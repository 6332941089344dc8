import { onUnmounted, watch } from 'vue'
import { getWorkflow } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import { storedUserId } from '@/backend/user'
import { approverChain, noApprovers, type SelectedApprovers } from '@/engines/form/approverChain'
import { approvers } from '@/engines/form/approvers'
import { useInputDraft } from '@/engines/form/drafts'
import {
  attachment,
  heading,
  select,
  readOnly,
  table,
  text,
  type StoredFile,
} from '@/engines/form/fields'
import { defineForm, isMissing, type Check, type Field, type Fields } from '@/engines/form/form'
import { getAuthDept } from '@/features/organisation/api'
import { toast } from '@/platform/notices'
import { lockOrientation } from '@/platform/orientation'
import { useScreen } from '@/screens/hooks'
import { currentStack } from '@/screens/stack'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { plainLabel } from '@/widgets/labels'
import type { Material } from './api'

type Key<R> = keyof R & string
/** An approval chain. Without a department there are no approvers to select, and its nodes are sent unchanged. */
interface MaterialStep<R> {
  applyType: string
  nodes: Key<R>
  department?: { title: string; placeholder: string; id: Key<R>; name: Key<R> }
  /** The fields that also store the approver of each node, in order. */
  people?: [name: Key<R>, userId: Key<R>][]
}
interface MaterialForm<R, Row> {
  initialValues: () => R
  /** Runs once, like the setup of a component. Returns a function for the fields above the table. */
  header: (record: R) => () => Fields<R>
  /** The field with the rows of the table. */
  rows: Key<R>
  columns: readonly (readonly [key: Key<Row>, title: string])[]
  /** Opens the page on which rows are entered or selected. */
  openEntryPage: (record: R) => Promise<Row | Row[] | undefined> | undefined
  /** Adds a field for an attachment. */
  attaches?: boolean
  steps: MaterialStep<R>[]
  /** Returns fields of the request that the user doesn't enter, or that need another format. */
  toRequest: (record: R) => Partial<R>
  checks: [key: Key<R>, text: string][]
  add: (record: R) => Promise<ApiResponse>
}

/** Stores new rows until the form has taken them, as the app may be closed in between. */
const rowsFor = <Row>(form: string) => useInputDraft({ rows: [] as Row[] }, `${form}#rows`)

const noCandidates = '未选择申请部门或该节点职能未配置'

/** The first fields of each row. */
export const material: Field<Material>[] = [
  text('materialName', '物资名称：'),
  text('speciModel', '规格型号：'),
  text('unit', '单位：'),
  text('quantity', '数量：'),
]

/** Derives the columns of the table from the fields of a row. `titles` overrides labels. */
export const columnsOf = <Row extends object>(
  row: (row: Row) => Field<Row>[],
  titles: { [key in keyof Row]?: string } = {},
) =>
  row({} as Row).map(({ key, props }) => {
    const { label } = props as { label: string }
    return [key as Key<Row>, titles[key as keyof Row] ?? plainLabel(label)] as const
  })

/** Loads the approval chains of a form, each for the department that the user selects. */
function useApprovals<R extends object>(
  record: R & { chosen: SelectedApprovers[] },
  { steps, checks }: Pick<MaterialForm<R, never>, 'steps' | 'checks'>,
) {
  const departments = choicesFrom(getAuthDept, toChoices('deptId', 'deptName'))
  if (steps.some(({ department }) => department))
    void departments.load({ userId: storedUserId(), functionCode: 'operator' })
  const chains = steps.map(({ applyType, department, ...step }, i) => {
    const chain = approverChain(
      record.chosen[i]!,
      (deptId?: string | number) => getWorkflow({ applyType, deptId }),
      { keepOnEmpty: true, firstOnly: true },
    )
    void chain.open((department && (record[department.id] as string | null)) ?? undefined)
    return { ...step, department, chain }
  })
  const fieldsOf = ({ nodes, department, people, chain }: (typeof chains)[number]) =>
    department && [
      select<Record<string, string>>(department.id, department.title, departments, {
        placeholder: department.placeholder,
        onChange(deptId, selected) {
          Object.assign(record, { [department.name]: selected?.text })
          void chain.load(deptId)
        },
      }),
      approvers(nodes, chain, {
        title: ({ nodeName }) => nodeName,
        placeholder: ({ userOption }) => (userOption?.length ? '选择审批人' : noCandidates),
        isRequired: (_, i) => checks.some(([key]) => key === people?.[i]?.[0]),
      }),
    ]
  const withDepartment = chains.filter(({ department }) => department)
  return {
    fields: (): Fields<object> =>
      withDepartment.length > 0 ? [heading('审批人选择'), ...withDepartment.map(fieldsOf)] : [],
    requireLoaded: () => withDepartment.flatMap(({ chain, nodes }) => chain.requireLoaded(nodes)),
    /** Returns the field in which the user selects the approver that is stored under this key. */
    fieldFor: (key: Key<R>) =>
      chains.find(({ people }) => people?.some(([name]) => name === key))?.nodes,
    /** Reads the selected approvers from the chains when needed, as they change with the department. */
    people: () =>
      Object.fromEntries(
        chains.flatMap(({ people = [], chain }) =>
          people.flatMap(([name, id], i) => {
            const { nickName, userId } = chain.steps.value[i] ?? {}
            return userId ? [[name, nickName] as const, [id, userId] as const] : []
          }),
        ),
      ),
    /** Returns the nodes of the chains. Those of a chain that hasn't loaded are undefined. */
    nodes: () =>
      Object.fromEntries(
        chains.map(({ nodes, chain }) => [
          nodes,
          chain.variants.value.length ? chain.steps.value : undefined,
        ]),
      ),
  }
}

/** Defines a form with which project staff submit a table of materials. */
export function materialForm<R extends object, Row extends object>(
  definition: MaterialForm<R, Row>,
) {
  return defineForm({
    initialValues: () => ({
      ...definition.initialValues(),
      chosen: definition.steps.map(noApprovers),
      files: [] as StoredFile[],
    }),
    setup(record) {
      const { leaveWithToast, screen } = useScreen()
      const { record: newRows } = rowsFor<Row>(screen.path)
      watch(
        () => newRows.rows,
        rows => {
          if (!rows.length) return
          const before = record[definition.rows] as Row[]
          Object.assign(record, { [definition.rows]: [...before, ...rows] })
          newRows.rows = []
        },
      )
      const approvals = useApprovals<R>(record, definition)
      const header = definition.header(record)
      const tableFields = (): Fields<object> => [
        table<Record<string, Row[]>, Row>(definition.rows, '物资列表', {
          columns: definition.columns,
          addButtons: { 新增: async () => definition.openEntryPage(record) },
        }),
        definition.attaches && attachment<{ files: StoredFile[] }>('files', '附件'),
      ]
      return {
        rotation: 'portrait',
        fields: () => [header(), ...tableFields(), approvals.fields()],
        checks() {
          const entered = { ...record, ...approvals.people() }
          return [
            ...definition.checks.map(([key, text]): Check<typeof record> => {
              const field = approvals.fieldFor(key)
              return field ? [isMissing(entered[key]), text, field] : [key, text]
            }),
            ...approvals.requireLoaded(),
          ]
        },
        send() {
          const { chosen: _, files: __, ...table } = record
          return definition.add({
            ...table,
            ...approvals.people(),
            ...approvals.nodes(),
            ...definition.toRequest(record),
          } as R)
        },
        onSuccess() {
          leaveWithToast('提交成功！', 2000)
        },
        onRefused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })
}

interface RowForm<Row> {
  initialValues?: () => Row
  row: (row: Row) => Field<Row>[]
  toRequest?: (entered: Row) => Row
  /** The path of the form that the rows belong to. */
  form: string
}
/**
 * Defines the page on which rows for such a form are entered, one after another. The form receives them even if it has
 * been reloaded meanwhile.
 */
export const rowForm = <Row extends object>({
  initialValues = () => ({}) as Row,
  row,
  toRequest = entered => entered,
  form,
}: RowForm<Row>) =>
  defineForm({
    initialValues,
    setup(record) {
      const { returnResult, toTop, screen } = useScreen()
      const { record: added, discard } = rowsFor<Row>(form)
      // The form receives the rows however this page is closed. After a reload it takes them when it opens again.
      let isAwaited = false
      watch(
        () => added.rows,
        rows => (isAwaited = currentStack().returnResult(screen.id, rows)),
      )
      onUnmounted(() => isAwaited && discard())
      void lockOrientation('portrait-primary')
      const fields = row(record)
      // Preset values, such as the time, don't count as input.
      const preset = initialValues()
      const isEmpty = () =>
        fields.every(({ key: name = '' }) => name in preset || isMissing(record[name as keyof Row]))
      const entered = () =>
        isEmpty() ? added.rows : [...added.rows, toRequest({ ...record } as unknown as Row)]
      function addAnother() {
        if (isEmpty()) return void toast('请先填写内容')
        added.rows = entered()
        // Clear all keys, as selecting a choice may set more than the one of its field.
        for (const name of Object.keys(record)) delete record[name as keyof typeof record]
        Object.assign(record, initialValues())
        void toast(`已添加${added.rows.length}条`)
        toTop()
      }
      return {
        fields: () => [
          added.rows.length > 0 && readOnly('已添加', `${added.rows.length}条`),
          ...fields,
        ],
        buttons: [{ text: '再加一条', tap: addAnother }],
        submitText: '新增',
        checks: () => [[isEmpty() && !added.rows.length, '请先填写内容']],
        async send() {
          returnResult((added.rows = entered()), () => {})
        },
      }
    },
  })

/** Creates an approval chain whose fields are numbered. */
export const numberedStep = <N extends 1 | 2 | 3, Name extends string>(
  n: N,
  title: string,
  applyType: string,
  people: [name: Name, userId: Name][],
) => ({
  applyType,
  department: {
    title,
    placeholder: '请选择经办部门',
    id: `applyDeptId${n}` as const,
    name: `applyDeptId${n}Name` as const,
  },
  nodes: `businessList${n}` as const,
  people,
})
