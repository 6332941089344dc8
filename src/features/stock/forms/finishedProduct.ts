import { ref } from 'vue'
import { getDicList } from '@/backend/dictionaries'
import { newestWins } from '@/backend/loading'
import { isOk, textOf } from '@/backend/wire'
import { choicesFrom, named } from '@/engines/form/choices'
import { area, number, pick, shows, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { ask, successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import {
  addFinishedProduct,
  listCommodityTypes,
  selectTFinishedProductBySn,
  updateFinishedProduct,
  type FinishedProduct,
} from '../api'

const blank = (): FinishedProduct => ({
  finiProdSn: null,
  name: null,
  typeId: null,
  specType: null,
  measureUnit: null,
  unitPrice: null,
  remark: null,
})
/** Adds a product, or changes the one whose number is typed. */
export default defineForm<FinishedProduct>({
  blank,
  form(record, { fill, take }) {
    const { shown, leaveAfter } = useScreen()
    const types = choicesFrom(listCommodityTypes, named('id', 'name'))
    const uses = choicesFrom(
      () => getDicList({ dictType: 'good_type' }),
      named('dictValue', 'dictLabel'),
    )
    void types.load()
    void uses.load()
    /** The product that is being changed, whatever becomes of its number. */
    const known = ref(record.id ? record.name : '')
    const typed = () => JSON.stringify({ ...record, finiProdSn: null })
    let untouched = JSON.stringify(blank())
    /** The user wants to keep what he has typed beside the number of another product. */
    let taken: string | undefined
    const { run, loading, failed } = newestWins(
      selectTFinishedProductBySn,
      async (answer, number) => {
        const { data } = answer
        if (!isOk(answer) || !data?.id || !shown.value) return
        if (data.id === record.id) {
          taken = undefined
          return fill(data)
        }
        const found = `${textOf(data.finiProdSn)} ${textOf(data.name)}`
        const content = `${found}已经存在。载入它，替换已填写的内容？`
        const isWanted = typed() === untouched || (await ask({ content }))
        taken = isWanted ? undefined : number
        if (!isWanted) return
        take(data)
        untouched = typed()
        known.value = found
      },
    )
    let asked: string | null = null
    let lookUp = Promise.resolve()
    /** Not at each letter: the number of another product may be the beginning of this one's. */
    function find() {
      const { finiProdSn: number } = record
      const isOpen = !loading.value && (failed.value || number === taken)
      if (number && (number !== asked || isOpen)) lookUp = run((asked = number))
      return lookUp
    }
    // Kept on the device, it has the values of its day.
    if (record.id) void find()
    return {
      fields: () => [
        text('finiProdSn', '成品编号:', { left: find }),
        record.id !== undefined && shows('正在修改', known.value ?? ''),
        text('name', '成品名称:'),
        pick('typeId', '成品类型:', types, {
          placeholder: '请选择成品类型',
          keeps: textOf(record.typeName) || true,
        }),
        pick('type', '类型:', uses, { placeholder: '请选择类型', keeps: true }),
        text('specType', '规格型号:'),
        text('measureUnit', '计量单位:'),
        number('unitPrice', '单价:'),
        area('remark', '备注:'),
      ],
      checks: () => [
        ['finiProdSn', '成品编号不能为空'],
        ['name', '成品名称不能为空'],
        ['typeId', '成品类型不能为空'],
        ['specType', '规格型号不能为空'],
        ['unitPrice', '单价不能为空'],
      ],
      submit: '确 定',
      async send() {
        const { id } = record
        await find()
        if (record.finiProdSn === taken) return { code: 0, msg: '这个编号属于另一个成品' }
        if (record.id !== id) return { code: 0, msg: '已载入这个编号的成品，请核对后再提交' }
        return (record.id ? updateFinishedProduct : addFinishedProduct)({ ...record })
      },
      done() {
        void successToast(record.id ? '修改成功' : '新增成功', 2000)
        leaveAfter(0)
      },
    }
  },
})
