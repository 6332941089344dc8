/*
 * Describes the form on which a user applies to have a topic put before a meeting. Setup starts
 * two requests, for meetings and reporters, whose choices feed the select fields. The fields fill
 * the shared record, the checks read it, and send turns it into the body of the application. The
 * chosen kind travels along as urlType.
 */
import { textArea, attachment, select, text, type StoredFile } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { fourMegabytes } from '@/engines/form/uploads'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { applyTopic, getMeetList, getReporters } from '../api'
import { meetingPages, topicKinds } from '../topicKinds'
import { applicationOptions } from './applicationOptions'

export default defineForm({
  initialValues: () => ({
    meeting: undefined as string | number | undefined,
    name: '',
    context: '',
    kind: undefined as string | undefined,
    reportId: undefined as string | number | undefined,
    remark: '',
    files: [] as StoredFile[],
  }),
  setup(record) {
    const meetings = choicesFrom(getMeetList, toChoices('id', 'name'))
    const reporters = choicesFrom(
      async () => {
        // The reporters arrive one level deeper than the meetings, as data within data. Lifting
        // them lets toChoices work on both, and the spread keeps the rest of the response.
        const response = await getReporters()
        return { ...response, data: response.data?.data }
      },
      toChoices('userId', 'nickName'),
    )
    // Neither request is awaited, so the form opens while its choices are still on their way.
    void meetings.load()
    void reporters.load()
    return {
      ...applicationOptions(`${meetingPages}/apply/record`),
      heading: '会议议题申请',
      fields: () => [
        select('meeting', '会议名称', meetings),
        text('name', '议题名称', { required: true }),
        text('context', '议题内容', { required: true }),
        select('kind', '议题类型', toChoices('value', 'name')(topicKinds)),
        select('reportId', '汇报人', reporters),
        textArea('remark', '备注', { max: 100 }),
        attachment('files', '上传附件', {
          ...fourMegabytes,
          to: '/meet/api/file/upload',
          header: () => ({}),
          toEntry: ({ url, originalName }) => ({ url, name: originalName }),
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
        // The assertions rely on the checks above, which ask for these three values before
        // anything is sent.
        const [meeting, urlType, reportId] = [record.meeting!, record.kind!, record.reportId!]
        // The meeting's id goes out under three names. The url is that of the first attachment, or
        // empty without one.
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
