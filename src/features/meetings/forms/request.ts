import { recordOf } from '@/backend/wire'
import { area, pick, several, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { choicesFrom, named } from '@/widgets/choices'
import { getDeptTree, getMeetTypes, requestMeeting } from '../api'

export default defineForm({
  blank: () => ({
    typeId: undefined as string | number | undefined,
    name: '',
    context: '',
    departments: [] as (string | number)[],
    address: '',
    remark: '',
  }),
  form(record) {
    const types = choicesFrom(getMeetTypes, named('id', 'name'))
    /** The departments directly below the group, which is the root of the tree. */
    const departments = choicesFrom(
      async () => {
        const answer = await getDeptTree()
        const root = recordOf(Array.isArray(answer.data) && answer.data[0])
        return root ? { ...answer, data: root.children } : answer
      },
      named('id', 'label'),
    )
    void types.load()
    void departments.load()
    return {
      submit: '确认提交',
      stays: true,
      heading: '会议申请',
      fields: () => [
        pick('typeId', '会议类型', types),
        text('name', '会议名称'),
        text('context', '会议内容'),
        several('departments', '列席部门', departments),
        text('address', '地址'),
        area('remark', '备注', { max: 100 }),
      ],
      checks: () => [
        ['typeId', '请选择会议类型'],
        [!record.name.trim(), '请输入会议名称', 'name'],
        [!record.context.trim(), '请输入会议内容', 'context'],
        [!record.departments.length, '请至少选择一个列席部门', 'departments'],
        [!record.address.trim(), '请输入地址', 'address'],
      ],
      send() {
        const { departments: chosen, typeId, ...rest } = record
        return requestMeeting({ ...rest, typeId: typeId!, visitedDept: chosen.join(',') })
      },
      done: () => successToast('提交成功'),
    }
  },
})
