/*
 * Holds a form for checking the goods delivered to a project, and a list of a project's goods in
 * which several can be selected. The form first needs a project, whose number it passes to the
 * selection page; the items that come back turn into rows through `rowOf`. The list numbers
 * identical items while loading, and its keys rely on those numbers.
 */
import { expectRows } from '@/backend/loading'
import { textArea, date, fromPage, select, rows, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { defineList } from '@/engines/list/list'
import type { ProjectListItem } from '@/features/engineering-desk/api'
import { today } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { openForResult } from '@/screens/stack'
import { numberedFrom1 } from '@/widgets/choices'
import { getProjectGoods, type ProjectGoodsItem } from './api'

interface GoodsCheckRow {
  materialName: string
  speciModel: string
  unit: string
  quantity: string
  purpose: string
  entryTime: string
  /** 1 accepted, 2 returned */
  isPassed: number
  storageInArea: string
  supplier: string
  remark: string
}
/**
 * Fills in what an item lacks: today as the entry date, accepted as the verdict and 工地 as the
 * place. A missing `num` gives an empty text rather than "null", while 0 gives "0".
 */
const rowOf = ({ name, specs, unit, num, partybName }: ProjectGoodsItem): GoodsCheckRow => ({
  materialName: name,
  speciModel: specs,
  unit,
  quantity: String(num ?? ''),
  purpose: '',
  entryTime: today(),
  isPassed: 1,
  storageInArea: '工地',
  supplier: partybName,
  remark: '',
})
const example: GoodsCheckRow = {
  materialName: '水泥',
  speciModel: '硅酸盐水泥',
  unit: '袋',
  quantity: '10',
  purpose: '建筑混凝土',
  entryTime: '',
  isPassed: 1,
  storageInArea: '',
  supplier: '',
  remark: '',
}

/** The goods delivered to a project. There is no endpoint for them yet, so they are only kept as a draft. */
export const goodsCheck = defineForm({
  // The example is copied, since editing the first row would otherwise change the shared object
  // and show up in the next form.
  initialValues: () => ({
    projectNumber: '',
    projectName: '',
    entryTime: '',
    materialClerk: '',
    goodsCheckList: [{ ...example }],
  }),
  setup: record => ({
    rotation: 'portrait',
    fields: () => [
      fromPage<typeof record, ProjectListItem>('projectName', '项目：', {
        page: '/pages/modules/engManage/control/fill-project-information/select-project/select-project',
        toText: ({ projectName }) => projectName,
        // The field itself keeps the name as text, so the number needed for selecting goods is
        // stored separately.
        onChange: (_, { projectNumber }) => (record.projectNumber = projectNumber),
      }),
      date('entryTime', '日期：'),
      textArea('materialClerk', '材料员意见：', { placeholder: '请输入内容' }),
      rows('goodsCheckList', '物资', {
        addButtons: {
          async 选择物资() {
            const { projectNumber } = record
            if (!projectNumber) return void toast('请先选择项目')
            const selected = await openForResult<ProjectGoodsItem[]>(
              '/pages/modules/engManage/control/goodsCheck/selectGoods/selectGoods',
              { projectNumber },
            )
            // The result may be undefined if the page returns no selection, and is then passed on
            // as such.
            return selected?.map(rowOf)
          },
        },
        fields: () => [
          text('materialName', '物资名称'),
          text('speciModel', '规格型号'),
          text('unit', '单位'),
          text('quantity', '数量'),
          text('purpose', '主要用途、使用部位'),
          date('entryTime', '进场时间'),
          select('isPassed', '验收意见', numberedFrom1('合格', '退货')),
          text('storageInArea', '入库地点'),
          text('supplier', '供应商'),
          text('remark', '备注'),
        ],
        removable: true,
      }),
    ],
    maySubmit: false,
    // Makes no request; the button below shows a toast and doesn't call this.
    send: async () => {},
    buttons: [{ text: '提交', tap: () => toast('暂未开通') }],
  }),
})

export const projectGoods = defineList<ProjectGoodsItem>({
  async load(_query, _tab, { projectNumber = '' }) {
    const response = await getProjectGoods({ projectNumber })
    // Number identical rows, so that each can be selected.
    const seen: Record<string, number> = {}
    // Counts how often the same content has occurred so far. Two equal rows get `nth` 1 and 2, and
    // a different row starts at 1 again. The text is taken before `nth` is added, or equal rows
    // would no longer match.
    const rows = expectRows<ProjectGoodsItem>(response).rows.map(row => {
      const name = JSON.stringify(row)
      return { ...row, nth: (seen[name] = (seen[name] ?? 0) + 1) }
    })
    return { ...response, rows }
  },
  pageSize: 0,
  // A missing quantity or unit is left blank: 10 and 袋 give 10袋, and 10 without a unit gives 10.
  card: row => ({
    title: row.name,
    lines: [
      ['规格型号', row.specs],
      ['数量', `${row.num ?? ''}${row.unit ?? ''}`],
      ['供应商', row.partybName],
    ],
  }),
  picker: 'several',
  // Must include `nth`: the texts of two equal rows differ only in that number, and without it
  // both would have the same key.
  keyOf: row => JSON.stringify(row),
})
