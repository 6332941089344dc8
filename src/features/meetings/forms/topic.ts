import { area, attachment, pick, text, type StoredFile } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { fourMegabytes } from '@/engines/form/uploads'
import { choicesFrom, named } from '@/widgets/choices'
import { applyTopic, getMeetList, getReporters } from '../api'
import { meet, topicKinds } from '../topicKinds'
import { filing } from './filing'

export default defineForm({
  blank: () => ({
    meeting: undefined as string | number | undefined,
    name: '',
    context: '',
    kind: undefined as string | undefined,
    reportId: undefined as string | number | undefined,
    remark: '',
    files: [] as StoredFile[],
  }),
  form(record) {
    const meetings = choicesFrom(getMeetList, named('id', 'name'))
    const reporters = choicesFrom(
      async () => {
        const answer = await getReporters()
        return { ...answer, data: answer.data?.data }
      },
      named('userId', 'nickName'),
    )
    void meetings.load()
    void reporters.load()
    return {
      ...filing(`${meet}/apply/record`),
      heading: '会议议题申请',
      fields: () => [
        pick('meeting', '会议名称', meetings),
        text('name', '议题名称'),
        text('context', '议题内容'),
        pick('kind', '议题类型', named('value', 'name')(topicKinds)),
        pick('reportId', '汇报人', reporters),
        area('remark', '备注', { max: 100 }),
        attachment('files', '上传附件', {
          ...fourMegabytes,
          to: '/meet/api/file/upload',
          header: () => ({}),
          entry: ({ url, originalName }) => ({ url, name: originalName }),
        }),
      ],
      checks: () => [
        ['meeting', '请选择会议'],
        [!record.name.trim(), '请输入议题名称', 'name'],
        [!record.context.trim(), '请输入议题内容', 'context'],
        ['kind', '请选择议题类型'],
        ['reportId', '请选择汇报人'],
      ],
      send() {
        const { name, context, remark, files } = record
        const [meeting, urlType, reportId] = [record.meeting!, record.kind!, record.reportId!]
        return applyTopic({
          name,
          context,
          typeId: meeting,
          tmeetsId: meeting,
          meetsId: meeting,
          remark,
          reportId,
          procStatus: 0,
          urlType,
          url: files[0]?.url ?? '',
        })
      },
    }
  },
})
