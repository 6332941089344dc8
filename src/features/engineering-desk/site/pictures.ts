/*
 * Collects a project and two sets of picture addresses, then sends the whole record through
 * addPictures. Selecting a project fills projectName for display and projectNumber for the check.
 * Each photo field turns an uploaded file into an entry with its own key and reads the address
 * back from it.
 */
import { fromPage, photos } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { addPictures, type ProjectListItem } from '../api'
import { closeOnSuccess } from '../closeOnSuccess'
import { sitePhotoOptions } from '../sitePhotos'

/**
 * Both photo fields spread these options, so each of them takes up to 9 pictures.
 */
const photoOptions = { ...sitePhotoOptions, to: '/dev-api/gcgl/file/upload', max: 9 }

/** Photos of a project from the side and from above. */
export default defineForm({
  initialValues: () => ({
    projectName: '',
    projectNumber: '',
    nbtstImgUrls: [] as { nbtstImgUrl: string }[],
    fstImgUrls: [] as { fstImgUrl: string }[],
  }),
  setup: record => ({
    fields: () => [
      fromPage<typeof record, ProjectListItem>('projectName', '选择项目：', {
        page: '/pages/modules/engManage/search/search',
        query: { tag: 'control' },
        required: true,
        placeholder: '请选择项目',
        toText: ({ projectName }) => projectName,
        // This is the one place that sets projectNumber, so an empty number means that no project
        // has been selected.
        onChange: (_, { projectNumber }) => (record.projectNumber = projectNumber),
      }),
      photos('nbtstImgUrls', '南北透视图：', {
        ...photoOptions,
        toEntry: ({ url }) => ({ nbtstImgUrl: url }),
        urlOf: ({ nbtstImgUrl }) => nbtstImgUrl,
      }),
      photos('fstImgUrls', '俯视图：', {
        ...photoOptions,
        toEntry: ({ url }) => ({ fstImgUrl: url }),
        urlOf: ({ fstImgUrl }) => fstImgUrl,
      }),
    ],
    // The check names projectName because projectNumber has no field of its own.
    checks: () => [[!record.projectNumber, '请先选择项目', 'projectName']],
    showError: text => toast(text, 4000),
    submitText: '确认提交',
    send: () => addPictures({ ...record }),
    ...closeOnSuccess('操作成功!'),
  }),
})
