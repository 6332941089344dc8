/*
 * Creates a form for answering the problems of one inspection that has already been loaded. The
 * problems are turned into rows that hold the stored data next to the new reply and its photos,
 * and earlier input is merged into them. On submission the rows are converted back to what the
 * back-end stores, and the list of inspections is told to reload.
 */
import { textOf, type Unchecked } from '@/backend/response'
import { mergeAnswers } from '@/engines/form/drafts'
import { textArea, custom, photos, rows, readOnly, type StoredFile } from '@/engines/form/fields'
import { defineForm, checkRows } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import Thumbnails from '@/widgets/Thumbnails.vue'
import {
  commitInspectReply,
  inspectionReplied,
  type ParkInspection,
  type ParkProblem,
} from '../api'
import { headerChecks } from './header'
import { urlsAsJson, captionedPhotos, parsePhotos, withAbsoluteUrls } from './photos'

/**
 * A stored problem plus the state of the form. tempImgUrl holds the inspector's photos for
 * display, tempReplyUrl those the user adds to the reply.
 */
type Problem = Unchecked<ParkProblem> & {
  problemReply: string
  tempImgUrl: StoredFile[]
  tempReplyUrl: StoredFile[]
}

/** The form for the replies to the problems of an inspection. */
export function reply(inspect: Unchecked<ParkInspection>, problems: Unchecked<ParkProblem>[]) {
  // A function, as the rows are needed twice: as initial values and again for the merge in setup.
  // Each call creates new rows and photo lists, so the two uses don't share them.
  const blank = () =>
    problems.map((problem): Problem => ({
      ...problem,
      problemReply: textOf(problem.problemReply),
      tempImgUrl: parsePhotos(problem.imgUrl),
      tempReplyUrl: [] as StoredFile[],
    }))
  return defineForm({
    initialValues: () => ({ problems: blank() }),
    expires: ['problems.tempReplyUrl'],
    setup(record) {
      const { leaveWithToast } = useScreen()
      // The two names are the fields a user fills in here. The other fields come from the problems
      // just loaded, so that an older record doesn't bring back outdated descriptions or
      // deadlines.
      record.problems = mergeAnswers(blank(), record.problems, ['problemReply', 'tempReplyUrl'])
      return {
        fields: () => [
          rows<{ problems: Problem[] }, Problem>('problems', '问题', {
            addButtons: {},
            fields: row => [
              textOf(row.inspectDeadline) && readOnly('整改期限', textOf(row.inspectDeadline)),
              readOnly('问题描述', textOf(row.problemDes)),
              row.tempImgUrl.length > 0 &&
                custom(Thumbnails, {
                  pictures: row.tempImgUrl.map(({ url }) => url),
                  class: 'form-part',
                  style: 'display: flex; margin: 0',
                }),
              textArea('problemReply', '问题回复'),
              photos('tempReplyUrl', '上传图片', {
                ...captionedPhotos(textOf(row.problemDes)),
                max: Infinity,
              }),
            ],
          }),
        ],
        // Drops the field's key from the header checks, because the inspection's own fields aren't
        // part of this form.
        checks: () => [
          ...headerChecks(inspect).map(([fault, text]): [boolean, string] => [fault, text]),
          [!record.problems.length, '请选择巡查问题后提交'],
          ...checkRows(record.problems, (_, i) => [['problemReply', `第${i + 1}行请输入问题回复`]]),
        ],
        send: () =>
          commitInspectReply({
            inspect,
            inspectDetailList: record.problems.map((problem): Problem => {
              // Computed once and used twice, so the list and its JSON text in imgReplyUrl hold
              // the same addresses.
              const tempReplyUrl = withAbsoluteUrls(problem.tempReplyUrl)
              return {
                ...problem,
                tempReplyUrl,
                // Only the reply's photos can be changed here.
                imgUrl: textOf(problem.imgUrl) || '[]',
                imgReplyUrl: urlsAsJson(tempReplyUrl),
              }
            }),
          }),
        // The event goes out before the screen is left, so the list can reload while the toast is
        // shown.
        onSuccess() {
          inspectionReplied.emit()
          leaveWithToast('提交成功！', 2000)
        },
        onRefused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })
}
