import { area, heading, photos, pick, voices } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { numbered } from '@/widgets/choices'
import { submitSuggestion, suggestionUpload, type StoredNote } from './api'

const stored = ({ url }: StoredNote): StoredNote => ({ url })
const addresses = (notes: StoredNote[]) => notes.map(({ url }) => url)

export default defineForm({
  blank: () => ({ type: 2, content: '', images: [] as StoredNote[], voices: [] as StoredNote[] }),
  form(record) {
    const { leaveSaying } = useScreen()
    return {
      submit: '确认提交',
      fields: () => [
        heading('反馈信息'),
        pick('type', '反馈类型', numbered('咨询', '意见')),
        area('content', '问题描述', {
          max: 180,
          required: true,
          placeholder: '请具体描述您使用应用的时候遇到了哪些问题',
        }),
        photos('images', '图片', {
          to: suggestionUpload,
          entry: stored,
          shows: ({ url }) => url,
          album: true,
          shrinks: true,
          max: 99,
          question: '确认要删除该图片?',
          failed: '上传图片失败！',
        }),
        voices('voices', '语音', { to: suggestionUpload }),
      ],
      warn: text => toast(text, 2000),
      checks: () => [
        ['type', '请选择反馈类型'],
        [
          !record.content && !record.images.length && !record.voices.length,
          '请填写问题描述或上传图片或语音',
          'content',
        ],
      ],
      send: () =>
        submitSuggestion({
          type: record.type,
          appId: 31,
          phone: null,
          content: record.content,
          imageUrl: addresses([...record.images, ...record.voices]),
        }),
      done() {
        leaveSaying('提交成功', 2000)
      },
    }
  },
})
