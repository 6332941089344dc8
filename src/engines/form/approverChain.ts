import { computed, shallowRef } from 'vue'
import type { WorkflowDefinition, WorkflowNode } from '@/backend/dictionaries'
import { takeLatest } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { listOf } from '@/backend/response'
import { recordsFrom } from '@/widgets/choices'
import type { Check } from './form'

export type Person = NonNullable<WorkflowNode['userOption']>[number]
/** An approval step, with the approver who was picked for it, if any. */
export type Step = WorkflowNode & Partial<Person>
/** What the record of a form stores of a chain. */
export interface SelectedApprovers {
  /** The `workflowType` that the user has selected. Empty for the first one. */
  variant: string
  /** The approvers by variant and index of the step: "sub_company_process/0". */
  people: Record<string, Person>
}
/** The initial value in the record of a form. */
export const noApprovers = (): SelectedApprovers => ({ variant: '', people: {} })
/** A chain as its field needs it, without the arguments of its request. */
export type ApproverChain = Omit<ReturnType<typeof approverChain>, 'open' | 'load'>

export interface StepProps {
  /** The label of a step. Default: its number and name. */
  title?: (step: Step) => string
  placeholder?: (step: Step) => string
  /** Whether a step is marked as required. Default: what the back-end says. */
  isRequired?: (step: Step, position: number) => boolean
}
interface ChainOptions {
  /** Returns the steps that the application needs. Applied by `updateSteps`. */
  filterSteps?: (nodes: WorkflowNode[]) => WorkflowNode[]
  /** Selects the candidate of a step automatically if there is only one. */
  autoSelect?: boolean
  /** Keeps the previous chain if a response contains none. */
  keepOnEmpty?: boolean
  /** Uses only the first variant, so that the form doesn't offer a choice. */
  firstOnly?: boolean
}

/**
 * Loads the approval steps of an application and holds the approvers whom the applicant picks for them. A back-end may
 * offer several variants of a chain: each keeps its own choices until a chain is loaded again.
 *
 * ```ts
 * const chain = approverChain(record.approvers, getChain)
 * void chain.open()
 * return {
 *   fields: () => [approvers('approvers', chain)],
 *   checks: () => [...chain.requireApprovers('approvers'), ...chain.requireLoaded('approvers')],
 *   send: () => addRequest({ approvers: chain.mapSelected(({ userId }) => userId) }),
 * }
 * ```
 */
export function approverChain<Args extends unknown[]>(
  selected: SelectedApprovers,
  request: (...args: Args) => Promise<ApiResponse<WorkflowDefinition[]>>,
  { filterSteps = nodes => nodes, autoSelect, keepOnEmpty, firstOnly }: ChainOptions = {},
) {
  const variants = shallowRef<WorkflowDefinition[]>([])
  const current = computed(
    () =>
      variants.value.find(({ workflowType }) => workflowType === selected.variant) ??
      variants.value[0],
  )
  const allSteps = () => nodesOf(current.value)
  const visibleSteps = shallowRef<WorkflowNode[]>([])

  /** The last request. `isFirst` is true for the chain of a new form, whose draft may contain choices. */
  let lastLoad = { args: [] as unknown as Args, isFirst: true }
  const { run, loading, failed } = takeLatest(
    ({ args }: typeof lastLoad) => request(...args),
    (response, { isFirst }) => {
      const all = recordsFrom<WorkflowDefinition>(response)
      // A variant with a name would be shown as a choice, even if it is the only one.
      const newVariants = firstOnly
        ? all.slice(0, 1).map(each => ({ ...each, workflowName: undefined }))
        : all
      if (keepOnEmpty && !newVariants.length) return
      variants.value = newVariants
      if (isFirst) selected.people = offeredChoices(selected.people, newVariants)
      else Object.assign(selected, noApprovers())
      visibleSteps.value = allSteps()
    },
  )
  function load(args: Args, isFirst: boolean) {
    lastLoad = { args, isFirst }
    return run(lastLoad)
  }

  const keyOf = (node: WorkflowNode) => choiceKey(current.value, allSteps().indexOf(node))
  function approverOf(node: WorkflowNode) {
    const candidates = node.userOption ?? []
    return (
      selected.people[keyOf(node)] ??
      (autoSelect && candidates.length === 1 ? candidates[0] : undefined)
    )
  }
  /** Steps that appeared only on submission. The user hasn't seen them before. */
  const addedOnSubmit = new WeakSet<WorkflowNode>()
  const steps = computed<Step[]>(() =>
    visibleSteps.value.map(node => ({
      ...node,
      ...(addedOnSubmit.has(node) && node.userOption?.length && { required: 'true' }),
      ...approverOf(node),
    })),
  )
  /** Applies `filterSteps` again, after the record has changed. */
  const updateSteps = () => {
    visibleSteps.value = filterSteps(allSteps())
  }
  /**
   * Does the same on submission, which makes new steps required. Steps that show an approver stay, so that everyone whom
   * the applicant has picked gets the application.
   */
  function updateStepsOnSubmit() {
    const before = visibleSteps.value
    const needed = filterSteps(allSteps())
    visibleSteps.value = allSteps().filter(
      node => needed.includes(node) || (before.includes(node) && approverOf(node)),
    )
    for (const node of needed) if (!before.includes(node)) addedOnSubmit.add(node)
  }
  return {
    variants,
    steps,
    loading,
    failed,
    /** Loads the chain when the form is opened, and restores the choices of its draft. */
    open: (...args: Args) => load(args, true),
    /** Loads another chain. The choices so far are discarded. */
    load: (...args: Args) => load(args, false),
    retry: () => run(lastLoad),
    updateSteps,
    updateStepsOnSubmit,
    /** Checks that every required step has an approver. Not every back-end insists on that. */
    requireApprovers: <Name extends string>(field: Name): Check<Record<Name, unknown>>[] =>
      steps.value.map(({ required, userId }, i) => [
        required === 'true' && !userId,
        `第${i + 1}个审批节点为必选!`,
        field,
      ]),
    /** Checks that the chain has been loaded. */
    requireLoaded: <Name extends string>(field: Name): Check<Record<Name, unknown>>[] => [
      [loading.value, '审批流程正在加载，请稍候', field],
      [failed.value, '审批流程没有加载出来，请重试', field],
    ],
    variant: computed(() => current.value?.workflowType),
    choose(variant: string) {
      selected.variant = variant
      updateSteps()
    },
    assign(position: number, person: Person) {
      selected.people[keyOf(visibleSteps.value[position]!)] = person
    },
    /** Maps the steps that have an approver to what the back-end expects. */
    mapSelected: <T>(toRecord: (step: Step) => T) =>
      steps.value.filter(({ userId }) => userId).map(toRecord),
  }
}

/** Returns the steps of a variant, without gaps in the response. */
const nodesOf = (variant?: WorkflowDefinition) => listOf<WorkflowNode>(variant?.nodeParam)
/** Returns the key of a step in `SelectedApprovers`. */
const choiceKey = (variant: WorkflowDefinition | undefined, index: number) =>
  `${variant?.workflowType}/${index}`
/** Returns the choices of a draft that are still on offer. */
function offeredChoices(people: SelectedApprovers['people'], variants: WorkflowDefinition[]) {
  const isOffered = ([key, { userId }]: [string, Person]) =>
    variants.some(variant =>
      nodesOf(variant).some(
        (node, i) =>
          key === choiceKey(variant, i) && node.userOption?.some(each => each.userId === userId),
      ),
    )
  return Object.fromEntries(Object.entries(people).filter(isOffered))
}
