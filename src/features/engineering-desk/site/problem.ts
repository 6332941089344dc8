/*
 * Collects a problem, its solution, the department, a time limit and photos for a selected
 * project, and sends them with addProblem. Selecting a project starts a lookup with getProjects,
 * which supplies the projectId that the checks require. Until that lookup has filled it in, the
 * form counts as having no project.
 */
import { authorizationHeader } from '@/backend/upload'
import { textArea, date, fromPage, photos, text } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { addProblem, getProjects, type ProjectListItem } from '../api'
import { closeOnSuccess } from '../closeOnSuccess'
import { sitePhotoOptions } from '../sitePhotos'

interface Photo {
  url: string
  name: string
}

/** A problem on a site, with a proposed solution. */
export default defineForm({
  initialValues: () => ({
    projectNumber: '',
    projectId: '' as string | number,
    projectName: '',
    existProblem: '',
    solution: '',
    department: '',
    timeLimit: '',
    photos: [] as Photo[],
  }),
  setup: record => ({
    fields: () => [
      fromPage<typeof record, ProjectListItem>('projectName', '选择项目：', {
        page: '/pages/modules/engManage/search/search',
        query: { tag: 'control' },
        required: true,
        placeholder: '请选择项目',
        toText: ({ projectName }) => projectName,
        async onChange(_, selected) {
          const { projectName, projectNumber } = selected
          // Clearing the id first keeps the id of an earlier project from being sent under the new
          // name while the lookup runs or after it finds nothing.
          record.projectId = ''
          // Offline, use the record from the list.
          const response = await getProjects({ projectName, projectNumber }).catch(() => undefined)
          // If another project was selected during the lookup, this late answer is dropped so that
          // it can't overwrite the newer choice.
          if (record.projectName !== projectName) return
          const [found] = response ? (response.data ?? []) : [selected]
          // After a failed request, found is the selected row itself. An answer without rows
          // leaves projectId empty, and the user has to select again.
          if (found) Object.assign(record, { projectNumber, projectId: found.projectId })
          else void toast('没有查到这个项目，请重新选择')
        },
      }),
      textArea('existProblem', '存在问题：', { placeholder: '请填写存在问题' }),
      textArea('solution', '解决措施：', { placeholder: '请填写解决措施' }),
      text('department', '涉及部门：', { placeholder: '请填写涉及部门' }),
      date('timeLimit', '建议时限：', { clearable: true }),
      photos('photos', '相关照片：', {
        ...sitePhotoOptions,
        to: '/gcgl/api/file/upload',
        header: authorizationHeader,
        max: 9,
        // The entry is kept whole because send needs its name as well as its url.
        toEntry: stored => stored,
        urlOf: ({ url }) => url,
        errorText: (_, reason) => `图片上传失败!${reason}`,
      }),
    ],
    checks: () => [
      [!record.projectId, '请选择项目', 'projectName'],
      ['existProblem', '请填写存在问题'],
      ['solution', '请填写解决措施'],
      ['department', '请填写涉及部门'],
      ['timeLimit', '请填写建议时限'],
    ],
    submitText: '确认提交',
    send() {
      // Photos and timeLimit are taken out because they are sent in another shape: 2024-05-01
      // becomes 2024-05-01 00:00:00, and the photos go out both as names and as whole entries. The
      // timeLimit check prevents a value without a date.
      const { photos: taken, timeLimit, ...fields } = record
      return addProblem({
        ...fields,
        timeLimit: `${timeLimit} 00:00:00`,
        imgUrls: taken.map(({ name }) => name),
        imgUploadResult: taken,
        status: '0',
      })
    },
    ...closeOnSuccess('保存成功!'),
  }),
})
