import { getDicts } from '@/backend/dictionaries'
import { attachment, select, type StoredFile } from '@/engines/form/fields'
import { defineForm, type Form } from '@/engines/form/form'
import { errorToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { dictionary } from '@/widgets/choices'
import { addDocument, type DocumentKind } from './api'

export interface Voucher {
  voucher: StoredFile[]
}
interface DocumentForm<R> {
  initialValues: () => R
  /** Runs once, like the setup of a component. */
  setup: (record: R) => Pick<Form<R & Voucher>, 'fields' | 'checks' | 'prepare'>
  /** Converts the record to the body of the request, without the voucher. */
  toRequest?: (record: R) => object
  /** Set for forms with a wide table. */
  rotation?: Form<R>['rotation']
}

/** Defines the form of a purchase, sales, stock or production document. The back-end validates required fields. */
export const stockDocument = <R extends object>(
  kind: DocumentKind,
  { initialValues, setup: form, toRequest = record => record, rotation }: DocumentForm<R>,
) =>
  defineForm<R & Voucher>({
    initialValues: () => ({ ...initialValues(), voucher: [] }),
    setup(record) {
      const { leaveWithToast } = useScreen()
      return {
        ...form(record),
        rotation,
        send() {
          const { voucher, ...fields } = record
          const [file] = voucher
          // Cleared choices are undefined, but the back-end expects the initial values, such as null.
          const document = { ...initialValues(), ...JSON.parse(JSON.stringify(fields)) } as R
          return addDocument(kind, {
            ...toRequest(document),
            ...(file && { fileUrl: file.url, fileName: file.name }),
          })
        },
        onSuccess({ msg }) {
          leaveWithToast(msg || '提交成功', 2000)
        },
        onRefused: ({ msg }) => errorToast(msg || '提交失败，请重试', 2000),
      }
    },
  })

export const voucher = (title = '凭证') => attachment<Voucher>('voucher', title)
export const removeOptions = { removable: true, question: '您确定要删除么?' }

/** Returns the field for the type of material. */
export function materialType() {
  const types = dictionary('jxc_material_type', getDicts)
  return select<{ materialType?: string }>('materialType', '物资类型：', types, {
    placeholder: '请选择物资类型',
  })
}
