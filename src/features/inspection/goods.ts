/*
 * Builds the form for the quantities of one delivery, with one line per material passed in the
 * query. The previous deliveries load first, and the inputs appear only once they have arrived.
 * Sending takes the filled lines in the order of their first edit, merges each with its contract
 * item and hands them to `returnResult`. The query value `history` decides whether the user types
 * past totals or a new quantity, and the filter, inputs and checks all follow that choice.
 */
import { shallowRef } from 'vue'
import { takeLatest } from '@/backend/loading'
import { RequestFailure } from '@/backend/request'
import { listOf } from '@/backend/response'
import { custom, heading, number, rows, readOnly } from '@/engines/form/fields'
import { defineForm, checkRows, isMissing } from '@/engines/form/form'
import { numberOf, sum as total } from '@/platform/figures'
import { parseRecord, useScreen } from '@/screens/hooks'
import { leave } from '@/screens/tabs'
import StaleNote from '@/widgets/StaleNote.vue'
import { getDelivered, type ContractItem, type GoodsLine } from './api'
import GoodsItem from './GoodsItem.vue'

/** The input for the material with this index in the contract. */
interface Line {
  idx: number
  /**
   * Normal declarations fill `currentNum`, late ones fill `count` and `sum`. An empty text means
   * not typed yet.
   */
  currentNum: string
  count: string
  sum: string
  /** The time of the first edit. The lines are returned in this order. */
  begun?: number
}
/**
 * Stands in for a material without previous deliveries, so its first delivery gets the count 0 + 1
 * = 1.
 */
const none = { lastCount: 0, lastSum: 0 }
/** Loads the previous deliveries, by material code. */
export async function previousDeliveries(...contract: Parameters<typeof getDelivered>) {
  const { data } = await getDelivered(...contract)
  // Without the previous deliveries all totals would be wrong.
  if (!data) throw new RequestFailure('no deliveries')
  // If a code occurs twice, the last entry wins.
  return new Map(
    listOf<{ code: string } & Partial<typeof none>>(data).map(({ code, lastCount, lastSum }) => [
      code,
      { lastCount: numberOf(lastCount), lastSum: numberOf(lastSum) },
    ]),
  )
}
/** Adds the number of this delivery, and the total including it. */
export const withTotals = (currentNum: GoodsLine['currentNum'], before = none) => ({
  ...before,
  currentNum,
  count: before.lastCount + 1,
  sum: total([before.lastSum, currentNum], Number),
})
/**
 * With several texts, one missing text is enough to make the result false.
 */
const isFilled = (...texts: string[]) => !texts.some(isMissing)

/** The quantities of a delivery. For late declarations, the number of previous deliveries and their totals. */
export default defineForm({
  initialValues: () => ({ lines: [] as Line[] }),
  setup(record, { fill }) {
    const { query, returnResult } = useScreen()
    const isLate = query.history === '2'
    const items = parseRecord<ContractItem[]>(query.lawContractLists) ?? []
    // `idx` must stay the position in `items`, because `itemOf` looks the material up by it.
    fill({ lines: items.map((_, idx) => ({ idx, currentNum: '', count: '', sum: '' })) })
    // Undefined until the first load succeeds, which keeps the inputs hidden and the check below
    // active. The map is replaced as a whole, so a shallow ref is enough.
    const delivered = shallowRef<Awaited<ReturnType<typeof previousDeliveries>>>()
    const { run, loading, failed } = takeLatest(previousDeliveries, deliveries => {
      delivered.value = deliveries
    })
    // The contract is taken from the first item, and an empty list requests nothing.
    const load = () => items[0] && run(items[0].contractId)
    void load()
    const itemOf = ({ idx }: Line) => items[idx]!
    const before = (line: Line) => delivered.value?.get(itemOf(line).code ?? '') ?? none

    const trackFirstEdit = (line: Line) => ({
      onChange: () => {
        // Later edits keep the first time, so correcting a line doesn't move it.
        line.begun ??= Date.now()
      },
    })
    function filledLines(): GoodsLine[] {
      // `filter` returns a new array, so sorting leaves the order of the lines on screen alone.
      const begun = record.lines
        .filter(line => (isLate ? isFilled(line.count, line.sum) : isFilled(line.currentNum)))
        .sort((a, b) => (a.begun ?? 0) - (b.begun ?? 0))
      return begun.map(typed => {
        const { idx, currentNum, count, sum } = typed
        const {
          id: listId,
          code = '',
          name,
          specs,
          unit,
          num,
          price,
          amount,
          tax,
          remark,
        } = itemOf(typed)
        const line = { idx, listId, code, name, specs, unit, num, price, amount, tax, remark }
        // With 4 earlier deliveries totalling 600, a typed 9 gives the count 5 and the total 609.
        return isLate
          ? { ...line, count, sum, currentNum: 0 }
          : { ...line, ...withTotals(currentNum, before(typed)) }
      })
    }

    return {
      submitText: '确定',
      submitsInBar: true,
      fields: () => [
        failed.value && custom(StaleNote, { loading: loading.value, failed: true, onRetry: load }),
        heading(
          (!items.length && '该合同的清单中没有可报验的物资') ||
            (isLate
              ? '该项为历史填报，为正常报验提供历史数据'
              : '正常报验前，若该项有历史数据，请补充'),
        ),
        delivered.value &&
          rows<{ lines: Line[] }, Line>('lines', '物资', {
            addButtons: {},
            fields(line) {
              const item = itemOf(line)
              const { lastCount, lastSum } = before(line)
              const unit = item.unit ?? ''
              return [
                custom(GoodsItem, { item }),
                isLate
                  ? [
                      number('count', '报验次数', trackFirstEdit(line)),
                      number('sum', `已累计数量(${unit})`, trackFirstEdit(line)),
                    ]
                  : [
                      readOnly('第几次报验', `${lastCount + 1} 次`),
                      readOnly('已累计数量(不含本次)', `${lastSum} ${unit}`),
                      number('currentNum', `本次报验数量(${unit})`, trackFirstEdit(line)),
                    ],
              ]
            },
          }),
      ],
      // Sending waits for the previous deliveries, unless there are no materials. In a late
      // declaration each of the two fields requires the other: a total of 30 without a count asks
      // for the count, while a line with neither is accepted here and dropped by `filledLines`.
      checks: () => [
        [items.length > 0 && !delivered.value, '已到货数量正在加载，请稍候'],
        ...checkRows(isLate ? record.lines : [], ({ idx, count, sum }) => [
          [isFilled(sum) && 'count', `请补全“${items[idx]?.name}”的报验次数`],
          [isFilled(count) && 'sum', `请补全“${items[idx]?.name}”的已累计数量`],
        ]),
      ],
      async send() {
        const lines = filledLines()
        if (lines.length) returnResult(lines)
        else leave()
      },
    }
  },
})
