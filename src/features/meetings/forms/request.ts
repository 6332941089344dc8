import { recordOf } from '@/backend/response'
import { textArea, select, multiSelect, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { getDeptTree, getMeetTypes, requestMeeting } from '../api'

export default defineForm({
  initialValues: () => ({
    typeId: undefined as string | number | undefined,
    name: '',
    context: '',
    departments: [] as (string | number)[],
    address: '',
    remark: '',
  }),
  setup(record) {
    const types = choicesFrom(getMeetTypes, toChoices('id', 'name'))
    /** The departments directly below the group, which is the root of the tree. */
    const departments = choicesFrom(
      async () => {
        const response = await getDeptTree()
        const root = recordOf(Array.isArray(response.data) && response.data[0])
        return root ? { ...response, data: root.children } : response
      },
      toChoices('id', 'label'),
    )
    void types.load()
    void departments.load()
    return {
      submitText: '确认提交',
      staysOpen: true,
      heading: '会议申请',
      fields: () => [
        select('typeId', '会议类型', types),
        text('name', '会议名称', { required: true }),
        text('context', '会议内容', { required: true }),
        multiSelect('departments', '列席部门', departments),
        text('address', '地址', { required: true }),
        textArea('remark', '备注', { max: 100 }),
      ],
      checks: () => [
        ['typeId', '请选择会议类型'],
        [!record.name.trim(), '请输入会议名称', 'name'],
        [!record.context.trim(), '请输入会议内容', 'context'],
        ['departments', '请至少选择一个列席部门'],
        [!record.address.trim(), '请输入地址', 'address'],
      ],
      send() {
        const { departments: selected, typeId, ...rest } = record
        return requestMeeting({ ...rest, typeId: typeId!, visitedDept: selected.join(',') })
      },
      onSuccess: () => successToast('提交成功'),
    }
  },
})
