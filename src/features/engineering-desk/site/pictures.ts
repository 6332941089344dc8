import { fromPage, photos } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { addPictures, type ProjectListItem } from '../api'
import { toast } from '@/platform/notices'
import { ending } from '../leaving'
import { onSite } from '../sitePhotos'

const photoOptions = { ...onSite, to: '/dev-api/gcgl/file/upload', max: 9 }

/** Photos of a project from the side and from above. */
export default defineForm({
  blank: () => ({
    projectName: '',
    projectNumber: '',
    nbtstImgUrls: [] as { nbtstImgUrl: string }[],
    fstImgUrls: [] as { fstImgUrl: string }[],
  }),
  form: record => ({
    fields: () => [
      fromPage<typeof record, ProjectListItem>('projectName', '选择项目：', {
        page: '/pages/modules/engManage/search/search',
        query: { tag: 'control' },
        placeholder: '请选择项目',
        shows: ({ projectName }) => projectName,
        changed: (_, { projectNumber }) => (record.projectNumber = projectNumber),
      }),
      photos('nbtstImgUrls', '南北透视图：', {
        ...photoOptions,
        entry: ({ url }) => ({ nbtstImgUrl: url }),
        shows: ({ nbtstImgUrl }) => nbtstImgUrl,
      }),
      photos('fstImgUrls', '俯视图：', {
        ...photoOptions,
        entry: ({ url }) => ({ fstImgUrl: url }),
        shows: ({ fstImgUrl }) => fstImgUrl,
      }),
    ],
    checks: () => [[!record.projectNumber, '请先选择项目', 'projectName']],
    warn: text => toast(text, 4000),
    submit: '确认提交',
    send: () => addPictures({ ...record }),
    ...ending('操作成功!'),
  }),
})
