import { computed, shallowRef } from 'vue'
import type { WorkflowDefinition, WorkflowNode } from '@/backend/dictionaries'
import { newestWins } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { listOf } from '@/backend/wire'
import { choicesIn } from '@/widgets/choices'
import type { Check } from './form'

export type Person = NonNullable<WorkflowNode['userOption']>[number]
/** A step with the person who was chosen for it, if any. */
export type Step = WorkflowNode & Partial<Person>
/** What a form's record keeps of a chain: the variant that was tapped, and who was chosen for each step. */
export interface ChosenApprovers {
  variant: string
  people: Record<string, Person>
}
export const noApprovers = (): ChosenApprovers => ({ variant: '', people: {} })
/** As much of a chain as its picture needs, whatever the chain is asked with. */
export type ApproverChain = Omit<ReturnType<typeof approverChain>, 'open' | 'load'>

export interface StepProps {
  title?: (step: Step) => string
  placeholder?: (step: Step) => string
  /** Whether the step must have somebody, if that isn't for the chain itself to say. */
  needs?: (step: Step, position: number) => boolean
}
const nodesOf = (variant?: WorkflowDefinition) => listOf<WorkflowNode>(variant?.nodeParam)

/**
 * The chain of steps that the back-end sets for an application, and the people whom the applicant chooses for them.
 * Choices stay with their variant until another chain is loaded.
 */
export function approverChain<Args extends unknown[]>(
  chosen: ChosenApprovers,
  ask: (...args: Args) => Promise<ApiResponse<WorkflowDefinition[]>>,
  {
    keeps = nodes => nodes,
    choosesOnly = false,
    keepsLast = false,
  }: {
    /** Leaves out the steps that an application doesn't need. It is applied by `narrow`. */
    keeps?: (nodes: WorkflowNode[]) => WorkflowNode[]
    /** A step with one candidate gets them without a touch. */
    choosesOnly?: boolean
    /** An answer without a chain leaves the one before. */
    keepsLast?: boolean
  } = {},
) {
  const variants = shallowRef<WorkflowDefinition[]>([])
  const shown = shallowRef<WorkflowNode[]>([])
  const current = computed(
    () =>
      variants.value.find(({ workflowType }) => workflowType === chosen.variant) ??
      variants.value[0],
  )
  const whole = () => nodesOf(current.value)
  const keyOf = (node: WorkflowNode) => `${current.value?.workflowType}/${whole().indexOf(node)}`
  function personFor(node: WorkflowNode) {
    const candidates = node.userOption ?? []
    return (
      chosen.people[keyOf(node)] ??
      (choosesOnly && candidates.length === 1 ? candidates[0] : undefined)
    )
  }

  let opening = true
  let asked = [] as unknown as Args
  const { run, loading, failed } = newestWins(
    () => ask(...asked),
    answer => {
      const arrived = choicesIn<WorkflowDefinition>(answer)
      if (keepsLast && !arrived.length) return
      variants.value = arrived
      // A form that was left half-filled opens with the choices that were made in it, as far as they still stand.
      const isOffered = ([key, { userId }]: [string, Person]) =>
        variants.value.some(variant =>
          nodesOf(variant).some(
            (node, i) =>
              key === `${variant.workflowType}/${i}` &&
              node.userOption?.some(each => each.userId === userId),
          ),
        )
      const kept = opening ? Object.entries(chosen.people).filter(isOffered) : []
      if (!opening) chosen.variant = ''
      chosen.people = Object.fromEntries(kept)
      shown.value = whole()
    },
  )
  function start(isOpening: boolean, args: Args) {
    opening = isOpening
    asked = args
    return run()
  }
  /** Shows the steps that the application needs as it stands now. */
  const narrow = () => void (shown.value = keeps(whole()))
  /** The same at the last moment. A step that comes back only now was never seen: it must have somebody. */
  const late = new WeakSet<WorkflowNode>()
  function narrowToSend() {
    const before = shown.value
    narrow()
    for (const node of shown.value) if (!before.includes(node)) late.add(node)
  }
  const steps = computed<Step[]>(() =>
    shown.value.map(node => ({
      ...node,
      ...(late.has(node) && node.userOption?.length && { required: 'true' }),
      ...personFor(node),
    })),
  )
  return {
    variants,
    steps,
    loading,
    failed,
    /** The first load of a form, which finds the choices of a draft again. */
    open: (...args: Args) => start(true, args),
    load: (...args: Args) => start(false, args),
    again: run,
    narrow,
    narrowToSend,
    /** The steps that must have somebody and have nobody. Not each back-end insists on it. */
    gaps: <Name extends string>(field: Name): Check<Record<Name, unknown>>[] =>
      steps.value.map(({ required, userId }, i) => [
        required === 'true' && !userId,
        `第${i + 1}个审批节点为必选!`,
        field,
      ]),
    /** Nothing may go out past a chain that nobody has seen yet. */
    checks: <Name extends string>(field: Name): Check<Record<Name, unknown>>[] => [
      [loading.value, '审批流程正在加载，请稍候', field],
      [failed.value, '审批流程没有加载出来，请重试', field],
    ],
    variant: computed(() => current.value?.workflowType),
    choose(variant: string) {
      chosen.variant = variant
      narrow()
    },
    assign(position: number, person: Person) {
      chosen.people[keyOf(shown.value[position]!)] = person
    },
    /** One record for each step that has somebody, as the back-end of the form wants it. */
    records: <T>(record: (step: Step) => T) =>
      steps.value.filter(({ userId }) => userId).map(record),
  }
}
