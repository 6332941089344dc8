import { shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import { RequestFailure } from '@/backend/request'
import { isOk, textOf } from '@/backend/wire'
import { custom } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { useScreen } from '@/screens/hooks'
import ListState from '@/widgets/ListState.vue'
import { getPlan, updatePlan, type Plan, type PlanNode } from '../api'
import { ending } from '../leaving'
import Figures from './Figures.vue'

/** The figures of half a month: "plan" for those that are meant to be reached, "act" for those that were. */
export default defineForm({
  /** What was typed, by the places of the two upper levels: "0.2". */
  blank: () => ({ figures: {} as Record<string, string> }),
  form(record) {
    const { beginDate, endDate, projectNumber, pmProjectTypeId, type } = useScreen().query
    const plan = shallowRef<Plan>()
    const { run, loading, failed } = newestWins(
      async () => {
        const params = { beginDate, endDate, percentType: type }
        const answer = await getPlan({ pmProjectTypeId, projectNumber, params })
        if (!isOk(answer) || !answer.data) throw new RequestFailure(answer.msg ?? '')
        return answer
      },
      ({ data }) => void (plan.value = data),
    )
    void run()
    const key = type === 'act' ? 'actualPercent' : 'planPercent'
    const state = () => textOf(plan.value?.approvalStatus?.status)

    function filledIn(node: PlanNode, place: string): PlanNode {
      const typed = record.figures[place]
      return typed === undefined
        ? node
        : { ...node, nodePercent: { ...node.nodePercent, [key]: typed } }
    }
    return {
      fields: () => [
        plan.value
          ? custom(
              Figures,
              { nodes: plan.value.childNodes, figure: key, state: state() },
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
      submit: '保存',
      maySubmit: () => plan.value !== undefined,
      send: () =>
        updatePlan({
          ...plan.value,
          params: { ...plan.value?.params, percentType: type },
          childNodes: plan.value?.childNodes?.map((part, i) => ({
            ...part,
            childNodes: part.childNodes?.map((node, j) => filledIn(node, `${i}.${j}`)),
          })),
        }),
      ...ending('操作成功!'),
    }
  },
})
