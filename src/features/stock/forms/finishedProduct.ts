import { shallowRef, watchEffect } from 'vue'
import { takeLatest } from '@/backend/loading'
import { isOk, textOf } from '@/backend/response'
import { textArea, number, select, readOnly, text } from '@/engines/form/fields'
import { defineForm, type FormTools } from '@/engines/form/form'
import { ask, successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { choicesFrom, dictionary, toChoices } from '@/widgets/choices'
import {
  addFinishedProduct,
  listCommodityTypes,
  selectTFinishedProductBySn,
  updateFinishedProduct,
  type FinishedProduct,
} from '../api'

interface Entry extends FinishedProduct {
  /** The number by which the product being edited was found. */
  foundBy?: string | null
}
const blank = (): Entry => ({
  finiProdSn: null,
  name: null,
  typeId: null,
  specType: null,
  measureUnit: null,
  unitPrice: null,
  remark: null,
})
const nameOf = ({ finiProdSn, name }: FinishedProduct) => `${textOf(finiProdSn)} ${textOf(name)}`

/** Finds an existing product by the number that the user enters, and loads it into the form. */
function useExistingProduct(record: Entry, fillStored: FormTools<Entry>['fillStored']) {
  const { isVisible } = useScreen()
  /** The product being edited, as stored on the server. */
  const product = shallowRef<FinishedProduct>()
  const isChanged = (ignoredKey?: string) =>
    Object.entries(product.value ?? blank()).some(
      ([key, value]) => key !== ignoredKey && record[key as keyof Entry] !== value,
    )
  // Only remember the number for the draft if there are changes.
  watchEffect(() => {
    if (product.value) record.foundBy = isChanged() ? product.value.finiProdSn : undefined
  })
  /** The number of an existing product that the user has declined to load, to keep their input. */
  let declinedNumber: string | undefined
  const { run, loading, failed } = takeLatest(
    selectTFinishedProductBySn,
    async (response, number) => {
      const { data } = response
      if (!isOk(response) || !data?.id || !isVisible.value) return
      // Don't replace the number if the user is already typing another one.
      if (![record.finiProdSn, record.foundBy].includes(number)) {
        requestedNumber = null
        return
      }
      const isOther = data.id !== record.id && number !== record.foundBy
      const content = `${nameOf(data)}已经存在。载入它，替换已填写的内容？`
      if (isOther && isChanged('finiProdSn') && !(await ask({ content }))) {
        declinedNumber = number
        return
      }
      declinedNumber = undefined
      // Clear the fields of the previous product.
      for (const key of Object.keys(record) as (keyof Entry)[])
        if (isOther || record[key] === null) delete record[key]
      fillStored(data)
      product.value = data
    },
  )
  let requestedNumber: string | null = null
  let lookUp = Promise.resolve()
  if (record.foundBy) lookUp = run((requestedNumber = record.foundBy))
  return {
    product,
    /** Loads the product with this number. Not called while typing, as the number may start with another one. */
    find() {
      const { finiProdSn: number } = record
      const isOpen = !loading.value && (failed.value || number === declinedNumber)
      if (number && (number !== requestedNumber || isOpen)) lookUp = run((requestedNumber = number))
      return lookUp
    },
    isDeclined: () => record.finiProdSn === declinedNumber,
    /** Makes `find` look the number up again. */
    forget: () => (requestedNumber = null),
  }
}

/** Adds a product, or edits the one whose number is entered. */
export default defineForm<Entry>({
  initialValues: blank,
  setup(record, { fillStored }) {
    const { leaveAfter } = useScreen()
    const types = choicesFrom(listCommodityTypes, toChoices('id', 'name'))
    const uses = dictionary('good_type')
    void types.load()
    const { product, find, isDeclined, forget } = useExistingProduct(record, fillStored)
    return {
      fields: () => [
        text('finiProdSn', '成品编号:', { onBlur: find }),
        product.value && readOnly('正在修改', nameOf(product.value)),
        text('name', '成品名称:'),
        select('typeId', '成品类型:', types, {
          placeholder: '请选择成品类型',
          keepsUnlisted: textOf(record.typeName) || true,
        }),
        select('type', '类型:', uses, { placeholder: '请选择类型', keepsUnlisted: true }),
        text('specType', '规格型号:'),
        text('measureUnit', '计量单位:'),
        number('unitPrice', '单价:'),
        textArea('remark', '备注:'),
      ],
      checks: () => [
        ['finiProdSn', '成品编号不能为空'],
        ['name', '成品名称不能为空'],
        ['typeId', '成品类型不能为空'],
        ['specType', '规格型号不能为空'],
        ['unitPrice', '单价不能为空'],
      ],
      submitText: '确 定',
      async send() {
        const { id } = record
        await find()
        if (isDeclined()) return { code: 0, msg: '这个编号属于另一个成品' }
        if (record.id !== id) return { code: 0, msg: '已载入这个编号的成品，请核对后再提交' }
        forget() // without a response the product may be stored, and must not be added twice
        const { foundBy: _, ...product } = record
        return (record.id ? updateFinishedProduct : addFinishedProduct)(product)
      },
      onSuccess() {
        void successToast(record.id ? '修改成功' : '新增成功', 2000)
        leaveAfter(0)
      },
    }
  },
})
