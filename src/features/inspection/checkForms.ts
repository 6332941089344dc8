/*
 * Builds the forms with which inspectors record their checks and owners reply to failed ones.
 * `checkForm` makes the three site-check forms from a few options, which name the request's fields
 * and the function that sends it. Problems and photos are kept in a simple form while editing and
 * converted by `toProblems` and `toPhotoFields` on sending. Each form ends with `useStepDone`,
 * which makes the lists reload.
 */
import { withOfflineCache } from '@/backend/offlineCache'
import type { ApiResponse } from '@/backend/request'
import { textArea, date, photos, select, rows } from '@/engines/form/fields'
import { defineForm, type Field } from '@/engines/form/form'
import { fileStore } from '@/engines/form/uploads'
import { useScreen } from '@/screens/hooks'
import { choicesFrom, type Choice } from '@/widgets/choices'
import { absoluteUrl } from '@/widgets/preview'
import {
  checkAgain,
  checkDocuments,
  checkRandomAgain,
  checkSite,
  checkSupply,
  getProblemCodes,
  reply,
  type Problem,
  type ProblemCode,
} from './api'
import { useStepDone } from './changes'
import { numberKey, type Kind } from './rights'

export interface Photo {
  url: string
}
/** The upload limit of the inspection services, slightly below 16 MiB. */
const limits = { maxBytes: 16_777_204, tooLarge: '文件大小不能超过16MB！' }
/**
 * The limits come after `fileStore`, so they win over settings of the same name there. Fields that
 * upload elsewhere spread these options and then add their own `to`.
 */
export const photoOptions = {
  ...fileStore,
  ...limits,
  max: 99,
  // Keeps the path alone, so other data of an upload doesn't get into the record or the request.
  toEntry: ({ url }: Photo): Photo => ({ url }),
  urlOf: ({ url }: Photo) => url,
}
/** Converts photos to the format of the requests. */
export const toPhotoFields = (photos: Photo[]) => ({
  uploadImage: photos.map(({ url }) => url),
  uploadPreView: photos.map(({ url }) => ({ url: absoluteUrl(url) })),
})

/**
 * A problem as the form edits it. `toProblems` replaces `photos` with the two photo fields of the
 * request.
 */
export interface FoundProblem {
  problemCode: string
  desc: string
  photos: Photo[]
}
/** A field for the problems found. The server adds the description, place and time to each photo as a watermark. */
export function useProblems<R extends { problems: FoundProblem[] }>() {
  const codes = choicesFrom(
    withOfflineCache('codes', getProblemCodes),
    (codes: ProblemCode[]): Choice<ProblemCode>[] =>
      codes.map(row => ({
        value: row.problemCode,
        text: `${row.problemCode} ${row.scoreNotes ?? ''}`,
        row,
      })),
  )
  void codes.load()
  // The field is built for the one property it needs and cast at the end. The cast holds because
  // `R` must have `problems` of this type.
  const field = rows<{ problems: FoundProblem[] }, FoundProblem>('problems', '问题', {
    addButtons: { 新增问题编号及描述: () => ({ problemCode: '', desc: '', photos: [] }) },
    fields: problem => [
      select('problemCode', '问题编号', codes, {
        placeholder: '选择问题编号',
        keepsUnlisted: true,
        // Choosing a code overwrites the description, including text typed before. Code A1 with
        // the notes "x" gives "A1:x"; without notes it gives "A1:". The description is also part
        // of the upload address, so it should be complete before photos are added.
        onChange(code, selected) {
          problem.desc = `${code}:${selected?.row?.scoreNotes ?? ''}`
        },
      }),
      textArea('desc', '问题描述', { placeholder: '请输入图片描述', max: 500 }),
      photos('photos', '上传图片', {
        ...photoOptions,
        to: `/dev-api/gcgl/file/uploadWatermarkApp?remark=${encodeURIComponent(problem.desc)}`,
      }),
    ],
    removable: true,
    question: '删除这个问题？',
  })
  return field as Field<R>
}
export const toProblems = (problems: FoundProblem[]): Problem[] =>
  problems.map(({ problemCode, desc, photos }) => ({
    problemCode,
    desc,
    ...toPhotoFields(photos),
  }))

/**
 * 0 is a real answer and undefined means none, so compare with `===` instead of testing for truth.
 */
const results = [
  { value: 1, text: '合格' },
  { value: 0, text: '不合格' },
]
const resultText = (value?: number) => results.find(result => result.value === value)?.text

interface CheckForm {
  title: string
  /** The request field for the result. Its label is sent too, in the field with the suffix `Name`. */
  result: string
  /**
   * The request field for the problems, which differs between the first and the second check.
   */
  problems: string
  hasDeadline?: boolean
  send: (body: object) => Promise<ApiResponse>
}
const first = {
  title: '现场检查是否合格',
  result: 'onSiteInspectionQualified',
  problems: 'problemLists',
  hasDeadline: true,
}
/**
 * Has no deadline, so the form leaves out that field and sends `rectifyDeadline` as undefined.
 */
const second = {
  title: '现场复查是否合格',
  result: 'reviewQualified',
  problems: 'reProblemLists',
}

/** The form of a site check. The query contains the record's number and status. */
const checkForm = (optionsFor: (status?: string) => CheckForm) =>
  defineForm({
    initialValues: () => ({
      qualified: undefined as number | undefined,
      rectifyDeadline: '',
      problems: [] as FoundProblem[],
    }),
    expires: ['problems.photos'],
    // The query has one of the two numbers, depending on the kind of record. The other stays
    // undefined, so one form can serve both.
    setup(record) {
      const { importanceFlowNo, supplyFlowNo, status } = useScreen().query
      const { title, result, problems, hasDeadline, send } = optionsFor(status)
      const problemsField = useProblems<typeof record>()
      return {
        submitText: '确认提交',
        question: '是否提交？',
        fields: () => [
          select('qualified', title, results),
          hasDeadline && date('rectifyDeadline', '整改期限'),
          problemsField,
        ],
        checks: () => [['qualified', '请选择是否合格']],
        // The names in brackets come from the options. If a second check fails, the body has
        // `reviewQualified` 0, `reviewQualifiedName` "不合格" and the problems under
        // `reProblemLists`.
        send: () =>
          send({
            importanceFlowNo,
            supplyFlowNo,
            [`${result}Name`]: resultText(record.qualified),
            [result]: record.qualified,
            rectifyDeadline: hasDeadline ? record.rectifyDeadline : undefined,
            [problems]: toProblems(record.problems),
          }),
        // Also closes the record's page below, which shows the old status.
        onSuccess: useStepDone(2),
      }
    },
  })
/**
 * Compares with a string because the status comes from the page's query. Other values, or none,
 * lead to the first check.
 */
export const important = checkForm(status =>
  status === '5' ? { ...second, send: checkAgain } : { ...first, send: checkSite },
)
/**
 * A random check already begins with an inspection, sent by `addRandom`, so this form is for the
 * re-check.
 */
export const random = checkForm(() => ({ ...second, send: checkRandomAgain }))
export const supply = checkForm(() => ({ ...first, send: checkSupply }))

/** The inspector's check of the documents, before the site check. */
export const documentCheckForm = (importanceFlowNo: string) =>
  defineForm({
    initialValues: () => ({
      applyDataQualified: undefined as number | undefined,
      applyDataQuestionDesc: '',
    }),
    // This form sits on the record's own page, so `useStepDone` goes back one screen, not two as
    // after a site check.
    setup: record => ({
      question: '是否提交？',
      fields: () => [
        select('applyDataQualified', '报验详情是否合格', results),
        textArea('applyDataQuestionDesc', '资料问题描述'),
      ],
      checks: () => [['applyDataQualified', '请选择是否合格']],
      // The record's field names are those of the request, so it's spread as it is. A field added
      // to the form would be sent too.
      send: () => checkDocuments({ importanceFlowNo, ...record }),
      onSuccess: useStepDone(),
    }),
  })

/** The owner's reply to a failed check. */
export const rectificationForm = (kind: Kind, number: string) =>
  defineForm({
    initialValues: () => ({ rectifyDate: '', ownerRectifyComment: '', photos: [] as Photo[] }),
    // The text is missing for random checks, so their reply has no question to confirm.
    setup: record => ({
      question: kind === 'random' ? undefined : '是否提交？',
      fields: () => [
        date('rectifyDate', '整改时间'),
        textArea('ownerRectifyComment', '整改描述'),
        photos('photos', '图表资料', photoOptions),
      ],
      // `numberKey` gives the name of the number's field for the kind, and `reply` the matching
      // request. The photos go out as paths alone, without the full URLs that problems have.
      send: () =>
        reply[kind]({
          [numberKey(kind)]: number,
          rectifyDate: record.rectifyDate,
          rectifyPicUrlList: record.photos.map(({ url }) => url),
          ownerRectifyComment: record.ownerRectifyComment,
        }),
      onSuccess: useStepDone(),
    }),
  })
