import { onUnmounted } from 'vue'
import { newestWins } from '@/backend/loading'
import { RequestFailure } from '@/backend/request'
import { listOf } from '@/backend/wire'
import { sum as total } from '@/engines/chart/figures'
import { custom, heading, number, rows, shows } from '@/engines/form/fields'
import { defineForm, inRows, isMissing } from '@/engines/form/form'
import { recordIn, useScreen } from '@/screens/hooks'
import { leave } from '@/screens/tabs'
import StaleNote from '@/widgets/StaleNote.vue'
import { getDelivered, type ContractItem, type GoodsLine } from './api'
import GoodsItem from './GoodsItem.vue'

interface Line {
  item: ContractItem
  idx: number
  lastCount: number
  lastSum: number
  currentNum: string
  count: string
  sum: string
  /** The lines go back in the order in which somebody began to type into them. */
  begun?: number
}
const isFilled = (...texts: string[]) => !texts.some(isMissing)

/** How much of each material has come now, or had come before anybody declared it here. */
export default defineForm({
  blank: () => ({ lines: [] as Line[] }),
  form(record, { fill, drop }) {
    const { query, giveBack } = useScreen()
    onUnmounted(drop)
    const isLate = query.history === '2'
    const items = recordIn<ContractItem[]>(query.lawContractLists) ?? []
    const { run, loading, failed } = newestWins(getDelivered, ({ data }) => {
      // Without the earlier deliveries every sum would be wrong.
      if (!data) throw new RequestFailure('no deliveries')
      const delivered = new Map(
        listOf<{ code: string; lastCount?: number; lastSum?: number }>(data).map(row => [
          row.code,
          row,
        ]),
      )
      const lines = items.map((item, idx) => {
        const { lastCount, lastSum } = delivered.get(item.code ?? '') ?? {}
        return {
          item,
          idx,
          lastCount: Number(lastCount) || 0,
          lastSum: Number(lastSum) || 0,
          currentNum: '',
          count: '',
          sum: '',
        }
      })
      // What was typed stays, but the figures beside it are those of today.
      const typed = record.lines
      fill({ lines })
      record.lines = lines.map((line, i) => {
        const { lastCount, lastSum } = line
        return typed[i] ? { ...typed[i], lastCount, lastSum } : line
      })
    })
    const load = () => items[0] && run(items[0].contractId)
    void load()

    const begin = (line: Line) => ({ changed: () => void (line.begun ??= Date.now()) })
    function taken(): GoodsLine[] {
      const begun = record.lines
        .filter(line => (isLate ? isFilled(line.count, line.sum) : isFilled(line.currentNum)))
        .sort((a, b) => (a.begun ?? 0) - (b.begun ?? 0))
      return begun.map(({ item, idx, lastCount, lastSum, currentNum, count, sum }) => {
        const { id: listId, code = '', name, specs, unit, num, price, amount, tax, remark } = item
        const line = { idx, listId, code, name, specs, unit, num, price, amount, tax, remark }
        return isLate
          ? { ...line, count, sum, currentNum: 0 }
          : {
              ...line,
              lastCount,
              lastSum,
              currentNum,
              count: lastCount + 1,
              sum: total([lastSum, currentNum], Number),
            }
      })
    }

    return {
      submit: '确定',
      fields: () => [
        failed.value && custom(StaleNote, { loading: loading.value, failed: true, onRetry: load }),
        heading(
          (!items.length && '该合同的清单中没有可报验的物资') ||
            (isLate
              ? '该项为历史填报，为正常报验提供历史数据'
              : '正常报验前，若该项有历史数据，请补充'),
        ),
        rows<{ lines: Line[] }, Line>('lines', '物资', {
          adds: {},
          fields: line => [
            custom(GoodsItem, { item: line.item }),
            isLate
              ? [
                  number('count', '报验次数', begin(line)),
                  number('sum', `已累计数量(${line.item.unit ?? ''})`, begin(line)),
                ]
              : [
                  shows('第几次报验', `${line.lastCount + 1} 次`),
                  shows('已累计数量(不含本次)', `${line.lastSum} ${line.item.unit ?? ''}`),
                  number('currentNum', `本次报验数量(${line.item.unit ?? ''})`, begin(line)),
                ],
          ],
        }),
      ],
      checks: () =>
        inRows(isLate ? record.lines : [], ({ item, count, sum }) => [
          [isFilled(sum) && !isFilled(count), `请补全“${item.name}”的报验次数`, 'count'],
          [isFilled(count) && !isFilled(sum), `请补全“${item.name}”的已累计数量`, 'sum'],
        ]),
      async send() {
        const lines = taken()
        if (lines.length) giveBack(lines)
        else leave()
      },
    }
  },
})
