/*
 * Gathers a project, a description, a score, a deadline, a person to notify, photos and a reporter
 * in one record. While setup runs, it also registers a bar button, whose tap shows a notice and
 * leaves the record as it is. The returned definition turns submission off through maySubmit.
 */
import {
  textArea,
  date,
  fromPage,
  number,
  photos,
  text,
  type StoredFile,
} from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { barButton } from '@/screens/hooks'
import type { ProjectListItem } from '../api'
import { sitePhotoOptions } from '../sitePhotos'

/** A quality check of a site. There is no endpoint for it yet, so it is only kept as a draft on the device. */
export default defineForm({
  initialValues: () => ({
    projectName: '',
    description: '',
    score: '',
    deadline: '',
    notifier: '',
    photos: [] as StoredFile[],
    reporter: '',
  }),
  setup(record) {
    barButton({
      text: '提交',
      tap: () => toast('质量检查暂时不能提交，已填内容保存在本机', 3000),
    })
    return {
      fields: () => [
        fromPage<typeof record, ProjectListItem>('projectName', '项目：', {
          page: '/pages/modules/engManage/control/fill-project-information/select-project/select-project',
          // Without an onChange, the record keeps just the name of the selected project, not its
          // number.
          toText: ({ projectName }) => projectName,
        }),
        textArea('description', '问题描述：', { placeholder: '请填写相关内容' }),
        number('score', '扣分：', { placeholder: '请输入扣分数' }),
        date('deadline', '整改期限：'),
        fromPage<typeof record, { userName: string }>('notifier', '通知人：', {
          page: '/pages/modules/engManage/common/select-user/select-user',
          // As with the project, the record holds the user's name and no id.
          toText: ({ userName }) => userName,
        }),
        photos('photos', '上传照片：', {
          ...sitePhotoOptions,
          to: '/dev-api/gcgl/file/upload',
          max: 9,
          // Entries stay whole, as the StoredFile type of the photos list requires.
          toEntry: stored => stored,
          urlOf: ({ url }) => url,
        }),
        text('reporter', '填报人：', { placeholder: '请填写相关内容' }),
      ],
      maySubmit: false,
      // Sends nothing and resolves to undefined.
      send: async () => {},
    }
  },
})
