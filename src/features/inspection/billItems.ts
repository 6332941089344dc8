/*
 * Lets the owner choose the bill items for a declaration, by single work, unit work and node, with
 * an optional inspection lot. The current selection comes in through the page's query, and the
 * result goes back to the calling page with `returnResult`; nothing is saved on the server here.
 * Each choice loads the list of the next level, so the handlers must reset the lower levels before
 * they load.
 */
import { textArea, custom, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { parseRecord, useScreen } from '@/screens/hooks'
import { choicesFrom, toChoices } from '@/widgets/choices'
import {
  getBillItems,
  getLots,
  getNodes,
  getSingleWorks,
  getUnitWorks,
  type DeclaredItem,
} from './api'
import BillItems from './BillItems.vue'
import type { Declared } from './declaration'

type Id = string | number

/** Selects bill items level by level. Changing one level resets those below it. */
export default defineForm({
  // The levels start as undefined, which the handlers and hints treat as not chosen. They aren't
  // part of the result, so an earlier selection comes back without them.
  initialValues: () => ({
    single: undefined as Id | undefined,
    unit: undefined as Id | undefined,
    lot: undefined as string | undefined,
    node: undefined as Id | undefined,
    remark: '',
    items: [] as DeclaredItem[],
  }),
  setup(record, { fill }) {
    const { query, returnResult } = useScreen()
    const { projectNumber = '' } = query
    // An empty name becomes undefined, so that the lot counts as not chosen and its remark stays
    // hidden. Without a readable list, the items start empty.
    fill({
      lot: query.inspectionName || undefined,
      remark: query.inspectionLotRemark ?? '',
      items: parseRecord<DeclaredItem[]>(query.itemLists) ?? [],
    })

    const singles = choicesFrom(getSingleWorks, toChoices('onlyCode', 'singleItemName'))
    const units = choicesFrom(getUnitWorks, toChoices('onlyCode', 'unitItemName'))
    const nodes = choicesFrom(getNodes, toChoices('code', 'name'))
    // The name serves as value and text, so `record.lot` holds a name, not an id. That's why it
    // can be filled from `inspectionName` and returned under that name.
    const lots = choicesFrom(getLots, toChoices('inspectionName', 'inspectionName'))
    const items = choicesFrom(getBillItems, toChoices('onlyCode', 'itemName'))
    void singles.load({ projectNumber })
    void lots.load()
    // If the record already has levels at this point, their lists must be loaded here, because
    // `onChange` reacts to new choices. Bill items need both the unit and the node.
    const { single: parentCode, unit: unitCode, node: code } = record
    if (parentCode) void units.load({ projectNumber, parentCode })
    if (unitCode) void nodes.load({ projectNumber, unitCode })
    if (unitCode && code) void items.load({ projectNumber, code, parentOnlyCode: unitCode })

    return {
      submitText: '确定',
      submitsInBar: true,
      fields: () => [
        select('single', '选择单项工程', singles, {
          // The nodes belong to a unit of the previous single work, so their list is cleared as
          // well. It's filled again once a unit is chosen.
          onChange(parentCode) {
            Object.assign(record, { unit: undefined, node: undefined, items: [] })
            nodes.clear()
            if (parentCode) void units.load({ projectNumber, parentCode })
          },
        }),
        select('unit', '选择单位工程', units, {
          empty: record.single ? undefined : '先选择单项工程!',
          onChange(unitCode) {
            Object.assign(record, { node: undefined, items: [] })
            if (unitCode) void nodes.load({ projectNumber, unitCode })
          },
        }),
        select('lot', '选择检验批', lots, { keepsUnlisted: record.lot || true }),
        select('node', '选择分部分项', nodes, {
          empty: record.unit ? undefined : '先选择单位工程!',
          // The items chosen under the previous node are dropped, so a declaration covers one node
          // at a time.
          onChange(code) {
            record.items = []
            if (code && record.unit)
              void items.load({ projectNumber, code, parentOnlyCode: record.unit })
          },
        }),
        record.lot &&
          textArea('remark', '检验批备注', { placeholder: '请输入检验批备注', max: 500 }),
        custom(
          BillItems,
          { items, projectNumber, missing: record.node ? undefined : '先选择分部分项!' },
          'items',
        ),
      ],
      checks: () => [['items', '请补充清单项!']],
      async send() {
        // Uses the names that `setup` reads from the query, so the caller can pass the result back
        // in to continue the selection.
        const declared: Declared = {
          inspectionName: record.lot,
          inspectionLotRemark: record.remark,
          itemLists: record.items,
        }
        returnResult(declared)
      },
    }
  },
})
