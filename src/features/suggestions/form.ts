import { textArea, heading, photos, select, voiceNotes } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { numberedFrom1 } from '@/widgets/choices'
import { submitSuggestion, suggestionUpload, type StoredNote } from './api'

const stored = ({ url }: StoredNote): StoredNote => ({ url })
const addresses = (notes: StoredNote[]) => notes.map(({ url }) => url)

export default defineForm({
  initialValues: () => ({
    type: 2,
    content: '',
    images: [] as StoredNote[],
    voices: [] as StoredNote[],
  }),
  setup(record) {
    const { leaveWithToast } = useScreen()
    return {
      submitText: '确认提交',
      fields: () => [
        heading('反馈信息'),
        select('type', '反馈类型', numberedFrom1('咨询', '意见')),
        textArea('content', '问题描述', {
          max: 180,
          required: true,
          placeholder: '请具体描述您使用应用的时候遇到了哪些问题',
        }),
        photos('images', '图片', {
          to: suggestionUpload,
          toEntry: stored,
          urlOf: ({ url }) => url,
          albumOnly: true,
          compress: true,
          max: 99,
          question: '确认要删除该图片?',
          errorText: '上传图片失败！',
        }),
        voiceNotes('voices', '语音', { to: suggestionUpload }),
      ],
      showError: text => toast(text, 2000),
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
      onSuccess() {
        leaveWithToast('提交成功', 2000)
      },
    }
  },
})
