import { getWorkflow } from '@/backend/dictionaries'
import { approverChain, noApprovers } from '@/engines/form/approverChain'
import { approvers } from '@/engines/form/approvers'
import { textArea, number, photos, select, rows, asStoredFiles, text } from '@/engines/form/fields'
import type { StoredFile } from '@/engines/form/fields'
import { defineForm, checkRows } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { addLoan, getStores } from './api'

export default defineForm({
  initialValues: () => ({
    storeId: undefined as number | undefined,
    reason: '',
    tools: [{ name: '', count: '1' }],
    photos: [] as StoredFile[],
    approvers: noApprovers(),
  }),
  setup(record) {
    const stores = choicesFrom(getStores, toChoices('id', 'name'))
    void stores.load()
    const chain = approverChain(record.approvers, () => getWorkflow({ applyType: 'loan' }))
    void chain.open()
    return {
      fields: () => [
        select('storeId', '仓库', stores),
        textArea('reason', '用途', { max: 100 }),
        rows('tools', '工具', {
          addButtons: { 添加工具: () => ({ name: '', count: '1' }) },
          removable: true,
          fields: () => [text('name', '名称'), number('count', '数量')],
        }),
        record.storeId === 2 && photos('photos', '照片', { ...asStoredFiles, max: 9 }), // only for this store
        approvers('approvers', chain),
      ],
      checks: () => [
        ['storeId', '请选择仓库'], // a required field
        ...checkRows(record.tools, (tool, i) => [
          ['name', `请输入第${i + 1}件工具的名称`],
          [Number(tool.count) > 10, '每件工具最多借用10个', 'count'], // any other condition
        ]),
        ...chain.requireApprovers('approvers'),
        ...chain.requireLoaded('approvers'),
      ],
      send: () => addLoan({ ...record, approvers: chain.mapSelected(({ userId }) => userId) }),
      onSuccess: () => successToast('提交成功'),
    }
  },
})
