import { get, post } from '@/backend/request'
import { area, attachment, pick, rows, text, type StoredFile } from '@/engines/form/fields'
import { defineForm, inRows } from '@/engines/form/form'
import { successToast } from '@/platform/notices'
import { choicesFrom, named } from '@/widgets/choices'

interface Department {
  deptId: number
  deptName: string
}
const getDepartments = () => get<Department[]>('/system/departments')
const addSeal = (body: object) => post('/colligate/seal', body)

export default defineForm({
  blank: () => ({
    deptId: undefined as number | undefined,
    reason: '',
    guests: [{ name: '' }],
    fileList: [] as StoredFile[],
  }),
  form(record) {
    const departments = choicesFrom(getDepartments, named('deptId', 'deptName'))
    void departments.load()
    return {
      fields: () => [
        pick('deptId', '申请部门', departments),
        area('reason', '事由', { max: 100 }),
        rows('guests', '访客', {
          adds: { 添加访客: () => ({ name: '' }) },
          fields: () => [text('name', '姓名')],
        }),
        record.deptId === 3 && attachment('fileList', '附件'),
      ],
      checks: () => [
        ['reason', '请输入事由'], // must be filled; the user is led there
        ...inRows(record.guests, (_, i) => [['name', `请输入第${i + 1}位访客的姓名`]]),
        [record.deptId === 3 && !record.fileList.length, '请上传附件', 'fileList'],
      ], // in their own order; the first fault stops
      send: () => addSeal(record),
      done: () => successToast('提交成功'),
    }
  },
})
