import { area, day, fromPage, number, photos, text, type StoredFile } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { barButton } from '@/screens/hooks'
import type { ProjectListItem } from '../api'
import { onSite } from '../sitePhotos'

/** A quality check of a site. There is no endpoint for it yet, so it is only kept as a draft on the device. */
export default defineForm({
  blank: () => ({
    projectName: '',
    description: '',
    score: '',
    deadline: '',
    notifier: '',
    photos: [] as StoredFile[],
    reporter: '',
  }),
  form(record) {
    barButton({
      text: '提交',
      tap: () => toast('质量检查暂时不能提交，已填内容保存在本机', 3000),
    })
    return {
      fields: () => [
        fromPage<typeof record, ProjectListItem>('projectName', '项目：', {
          page: '/pages/modules/engManage/control/fill-project-information/select-project/select-project',
          shows: ({ projectName }) => projectName,
        }),
        area('description', '问题描述：', { placeholder: '请填写相关内容' }),
        number('score', '扣分：', { placeholder: '请输入扣分数' }),
        day('deadline', '整改期限：'),
        fromPage<typeof record, { userName: string }>('notifier', '通知人：', {
          page: '/pages/modules/engManage/common/select-user/select-user',
          shows: ({ userName }) => userName,
        }),
        photos('photos', '上传照片：', {
          ...onSite,
          to: '/dev-api/gcgl/file/upload',
          max: 9,
          entry: stored => stored,
          shows: ({ url }) => url,
        }),
        text('reporter', '填报人：', { placeholder: '请填写相关内容' }),
      ],
      maySubmit: false,
      send: async () => {},
    }
  },
})
