import { shallowRef } from 'vue'
import { newestWins } from '@/backend/loading'
import { RequestFailure } from '@/backend/request'
import { isOk, listOf, textOf, type Arrived } from '@/backend/wire'
import { custom } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import ListState from '@/widgets/ListState.vue'
import { getPlan, updatePlan, type Plan, type PlanNode } from '../api'
import { ending } from '../leaving'
import Figures from './Figures.vue'

/** The figures of half a month: "plan" for those that are meant to be reached, "act" for those that were. */
export default defineForm({
  /** By the places and names of their nodes: "0.2 承台". */
  blank: () => ({ figures: {} as Record<string, string> }),
  form(record, { take }) {
    const { beginDate, endDate, projectNumber, pmProjectTypeId, type } = useScreen().query
    const plan = shallowRef<Arrived<Plan>>()
    const { run, loading, failed } = newestWins(
      async () => {
        const params = { beginDate, endDate, percentType: type }
        const answer = await getPlan({ pmProjectTypeId, projectNumber, params })
        if (!isOk(answer) || !answer.data) throw new RequestFailure(answer.msg ?? '')
        return answer
      },
      ({ data }) => {
        plan.value = data as Arrived<Plan>
        const nodes = below(plan.value).flatMap((part, i) =>
          below(part).map((node, j) => [placeOf(node, i, j), storedIn(node)]),
        )
        take({ figures: Object.fromEntries(nodes) as Record<string, string> })
      },
    )
    const isActual = type === 'act'
    const key = isActual ? 'actualPercent' : 'planPercent'
    const below = (node: Arrived<PlanNode> | undefined) => listOf(node?.childNodes)
    const storedIn = (node: Arrived<PlanNode>) => textOf(node.nodePercent?.[key])
    const placeOf = ({ name }: Arrived<PlanNode>, i: number, j: number) =>
      `${i}.${j} ${textOf(name)}`
    void run()
    const state = () => textOf(plan.value?.approvalStatus?.status)

    /** A node as it stands here. What is closed by now keeps the server's figure, whatever was typed before. */
    function figureOf(node: Arrived<PlanNode>, i: number, j: number) {
      const place = placeOf(node, i, j)
      const isFixed =
        !['', '2', '4'].includes(state()) || node.nodePercent?.params?.completedPct === 'Y'
      const typed = isFixed ? undefined : record.figures[place]
      return { name: textOf(node.name), place, isFixed, value: typed ?? storedIn(node) }
    }
    function filledIn(node: Arrived<PlanNode>, i: number, j: number) {
      const { value } = figureOf(node, i, j)
      return value === storedIn(node)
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
                parts: below(plan.value).map((part, i) => ({
                  name: textOf(part.name),
                  figures: below(part).map((node, j) => figureOf(node, i, j)),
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
      warn: text => toast(text, 3000),
      submit: '保存',
      submitsInBar: true,
      maySubmit: () => plan.value !== undefined,
      send: () =>
        updatePlan({
          ...plan.value,
          params: { ...plan.value?.params, percentType: type },
          childNodes: below(plan.value).map((part, i) => ({
            ...part,
            childNodes: part.childNodes && below(part).map((node, j) => filledIn(node, i, j)),
          })),
        }),
      ...ending('操作成功!'),
    }
  },
})
