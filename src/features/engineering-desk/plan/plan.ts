/*
 * Loads the progress tree of one project and half month, lets the user fill in one percentage per
 * node, and sends the whole tree back. The query picks which of the two stored percentages is
 * shown and changed. Loading puts the tree in `plan` and its figures in the form record, under
 * keys made from position and name. The fields and the request then combine both through
 * `figureOf`, so what is shown is also what is sent.
 */
import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { RequestFailure } from '@/backend/request'
import { isOk, listOf, textOf, type Unchecked } from '@/backend/response'
import { custom } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import ListState from '@/widgets/ListState.vue'
import { getPlan, updatePlan, type Plan, type PlanNode } from '../api'
import { closeOnSuccess } from '../closeOnSuccess'
import Figures from './Figures.vue'

const childrenOf = (node: Unchecked<PlanNode> | undefined) => listOf(node?.childNodes)
/** Returns the key of a node in the record, from its position and name, such as "0.2 承台". */
const keyOf = ({ name }: Unchecked<PlanNode>, i: number, j: number) => `${i}.${j} ${textOf(name)}`

/** The progress of a project in half a month. The `type` in the query is "plan" (planned) or "act" (actual). */
export default defineForm({
  /** The figures by the key of their node. */
  initialValues: () => ({ figures: {} as Record<string, string> }),
  setup(record, { fillStored }) {
    const { beginDate, endDate, projectNumber, pmProjectTypeId, type } = useScreen().query
    const isActual = type === 'act'
    const key = isActual ? 'actualPercent' : 'planPercent'
    const storedFigure = (node: Unchecked<PlanNode>) => textOf(node.nodePercent?.[key])
    const plan = shallowRef<Unchecked<Plan>>()
    const { run, loading, failed } = takeLatest(
      async () => {
        const params = { beginDate, endDate, percentType: type }
        const response = await getPlan({ pmProjectTypeId, projectNumber, params })
        // An accepted response without data counts as a failure too. `plan` then keeps its former
        // value, and on a first load the retry view stays in place of the figures.
        if (!isOk(response) || !response.data) throw new RequestFailure(response.msg ?? '')
        return response
      },
      ({ data }) => {
        plan.value = data as Unchecked<Plan>
        // The indexes must be counted as in `fields` and `send`, or the keys would not match. The
        // first node of the second part, named 一层结构, becomes "1.0 一层结构".
        const nodes = childrenOf(plan.value).flatMap((part, i) =>
          childrenOf(part).map((node, j) => [keyOf(node, i, j), storedFigure(node)]),
        )
        fillStored({ figures: Object.fromEntries(nodes) as Record<string, string> })
      },
    )
    void run()
    const state = () => textOf(plan.value?.approvalStatus?.status)

    /** Returns the field of a node. Completed and approved nodes keep the server's figure, whatever the draft has. */
    function figureOf(node: Unchecked<PlanNode>, i: number, j: number) {
      const place = keyOf(node, i, j)
      // A status other than '', '2' and '4' fixes the entire plan; 'Y' fixes one node of an open
      // plan.
      const isFixed =
        !['', '2', '4'].includes(state()) || node.nodePercent?.params?.completedPct === 'Y'
      const typed = isFixed ? undefined : record.figures[place]
      // With `??`, a field the user has emptied stays '' and does not fall back to the stored
      // figure.
      return { name: textOf(node.name), place, isFixed, value: typed ?? storedFigure(node) }
    }
    // An unchanged node is returned as it is. Otherwise `key` alone is replaced in a copy, so
    // saving a planned figure keeps the actual one, and the loaded tree stays unmodified.
    function withFigure(node: Unchecked<PlanNode>, i: number, j: number) {
      const { value } = figureOf(node, i, j)
      return value === storedFigure(node)
        ? node
        : { ...node, nodePercent: { ...node.nodePercent, [key]: value } }
    }
    return {
      heading: `${isActual ? '实际进度' : '计划进度'}${beginDate ? ` ${beginDate} 至 ${endDate?.slice(5)}` : ''}`,
      fields: () => [
        plan.value
          ? custom(
              Figures,
              {
                parts: childrenOf(plan.value).map((part, i) => ({
                  name: textOf(part.name),
                  figures: childrenOf(part).map((node, j) => figureOf(node, i, j)),
                })),
              },
              'figures',
            )
          : custom(ListState, {
              loading: loading.value,
              failed: failed.value,
              plain: true,
              onRetry: run,
            }),
      ],
      checks: () => [
        [['0', '1'].includes(state()), '数据审核中，不可修改！'],
        [state() === '3', '数据已审核通过，不可修改！'],
      ],
      showError: text => toast(text, 3000),
      submitText: '保存',
      submitsInBar: true,
      // Before the first load, `send` would have no tree to spread and would submit an empty list
      // of parts.
      maySubmit: () => plan.value !== undefined,
      send: () =>
        updatePlan({
          ...plan.value,
          params: { ...plan.value?.params, percentType: type },
          childNodes: childrenOf(plan.value).map((part, i) => ({
            ...part,
            childNodes:
              part.childNodes && childrenOf(part).map((node, j) => withFigure(node, i, j)),
          })),
        }),
      ...closeOnSuccess('操作成功!'),
    }
  },
})
