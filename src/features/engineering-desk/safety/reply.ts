/*
 * Shows a safety check and takes the site's replies to its problems. The record is loaded by the
 * id in the query; `isDetail` then decides between a list of problems with their replies and the
 * form made by `replies`. That form turns each stored problem into an editable row, and sending
 * writes the replies back into the stored problems by position.
 */
import { listOf, textOf, type Unchecked } from '@/backend/response'
import { mergeAnswers } from '@/engines/form/drafts'
import { textArea, custom, locked, rows as rowsField } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { defineRecord } from '@/engines/record/record'
import { itemList, pictures, rows } from '@/engines/record/sections'
import { addSafetyReply, getSafetyCheck, type SafetyCheck } from '@/features/project-library/api'
import { formatDate } from '@/platform/dates'
import { toast } from '@/platform/notices'
import { closeOnSuccess } from '../closeOnSuccess'
import { watermarkedPhoto, photosIn, type SitePhoto } from './photo'
import ProblemPhotos from './ProblemPhotos.vue'

interface ProblemReply {
  problem: string
  found: string[]
  problemReply: string
  photos: SitePhoto[]
}
const urls = (json: unknown) => photosIn(json).map(({ url }) => url)

/** The form for the site's reply to each problem. */
const replies = (check: Unchecked<SafetyCheck>) => {
  const problems = listOf(check.safeCheckedProblemOnSites)
  // Builds the rows anew from the server's data, including replies stored before. It is used for
  // the initial values and again as the base for merging a draft.
  const blank = () =>
    problems.map((item): ProblemReply => ({
      problem: textOf(item.problem),
      found: urls(item.problemImg),
      problemReply: textOf(item.problemReply),
      photos: photosIn(item.problemImgReply),
    }))
  return defineForm({
    initialValues: () => ({ replies: blank() }),
    setup(record) {
      // The two fields named here are the user's answers; the problem text and the photos found
      // belong to the check.
      record.replies = mergeAnswers(blank(), record.replies, ['problemReply', 'photos'])
      return {
        fields: () => [
          rowsField<typeof record, ProblemReply>('replies', '问题', {
            addButtons: {},
            // Just the first row is marked as required, since the checks ask for one reply in
            // total and not one per problem.
            fields: row => [
              locked(true, [textArea('problem', '问题描述')]),
              row.found.length > 0 && custom(ProblemPhotos, { pictures: row.found }),
              textArea('problemReply', '问题回复', {
                required: row === record.replies[0],
                placeholder: '请输入问题回复，然后拍照',
              }),
              watermarkedPhoto<ProblemReply>(row.problemReply),
            ],
          }),
        ],
        checks: () => [
          [!record.replies.length, '请选择巡查问题后提交'],
          // Prevents empty replies by accidental taps, as a reply can't be withdrawn.
          [
            record.replies.every(({ problemReply }) => !problemReply.trim()),
            '请输入问题回复',
            'problemReply',
            record.replies[0] ?? record,
          ],
        ],
        // Rows and `problems` must keep the same order, as they are matched by index. Spreading
        // the stored problem first keeps its other fields. Replies "已整改" and "" are joined to
        // "已整改@", so the position of an empty one remains visible.
        send: () =>
          addSafetyReply({
            ...check,
            safeCheckedProblemOnSites: record.replies.map(({ problemReply, photos }, i) => ({
              ...problems[i],
              problemReply,
              problemImgReply: photos.length ? JSON.stringify(photos) : undefined,
            })),
            answerStatus: 1,
            safeCheckId: check.id,
            reply: record.replies.map(({ problemReply }) => problemReply).join('@'),
          }),
        ...closeOnSuccess('提交成功！'),
        // Comes after the spread so that it wins over a handler of the same name in it.
        onRefused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })
}

export default defineRecord<SafetyCheck>({
  title: ({ isDetail }) => (isDetail ? '安全检查详情' : ''),
  form: ({ query: { id = '' }, load }) => load(getSafetyCheck, id)?.data,
  detail: ({ form, query }) => [
    rows(
      ['检查日期', formatDate(form.commitTime)],
      ['检查项目', form.projectName],
      ['问题数量', form.problemNum],
      ['巡查扣分', form.score],
    ),
    query.isDetail &&
      itemList('巡查问题', form.safeCheckedProblemOnSites, (item, i) => [
        [`${i + 1}、${textOf(item.problem)}`],
        ['照片', pictures(...urls(item.problemImg))],
        ['问题回复', item.problemReply],
        ['回复照片', pictures(...urls(item.problemImgReply))],
      ]),
  ],
  replyForm: ({ form, query }) => !query.isDetail && replies(form),
})
