import { textOf, type Arrived } from '@/backend/wire'
import { area, custom, photos, rows, shows, type StoredFile } from '@/engines/form/fields'
import { withSaid } from '@/engines/form/drafts'
import { defineForm, inRows } from '@/engines/form/form'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import Thumbnails from '@/widgets/Thumbnails.vue'
import {
  commitInspectReply,
  inspectionAnswered,
  type ParkInspection,
  type ParkProblem,
} from '../api'
import { headerChecks } from './header'
import { addressesOf, markedPhotos, photosIn, withAddresses } from './photos'

type Problem = Arrived<ParkProblem> & {
  problemReply: string
  tempImgUrl: StoredFile[]
  tempReplyUrl: StoredFile[]
}

/** The form for the replies to the problems of an inspection. */
export function reply(inspect: Arrived<ParkInspection>, problems: Arrived<ParkProblem>[]) {
  const blank = () =>
    problems.map((problem): Problem => ({
      ...problem,
      problemReply: textOf(problem.problemReply),
      tempImgUrl: photosIn(problem.imgUrl),
      tempReplyUrl: [] as StoredFile[],
    }))
  return defineForm({
    blank: () => ({ problems: blank() }),
    expires: ['problems.tempReplyUrl'],
    form(record) {
      const { leaveSaying } = useScreen()
      record.problems = withSaid(blank(), record.problems, ['problemReply', 'tempReplyUrl'])
      return {
        fields: () => [
          rows<{ problems: Problem[] }, Problem>('problems', '问题', {
            adds: {},
            fields: row => [
              textOf(row.inspectDeadline) && shows('整改期限', textOf(row.inspectDeadline)),
              shows('问题描述', textOf(row.problemDes)),
              row.tempImgUrl.length > 0 &&
                custom(Thumbnails, {
                  pictures: row.tempImgUrl.map(({ url }) => url),
                  class: 'form-part',
                  style: 'display: flex; margin: 0',
                }),
              area('problemReply', '问题回复'),
              photos('tempReplyUrl', '上传图片', {
                ...markedPhotos(textOf(row.problemDes)),
                max: Infinity,
              }),
            ],
          }),
        ],
        checks: () => [
          ...headerChecks(inspect).map(([fault, text]): [boolean, string] => [fault, text]),
          [!record.problems.length, '请选择巡查问题后提交'],
          ...inRows(record.problems, (_, i) => [['problemReply', `第${i + 1}行请输入问题回复`]]),
        ],
        send: () =>
          commitInspectReply({
            inspect,
            inspectDetailList: record.problems.map((problem): Problem => {
              const tempReplyUrl = withAddresses(problem.tempReplyUrl)
              return {
                ...problem,
                tempReplyUrl,
                // Only the reply's photos can be changed here.
                imgUrl: textOf(problem.imgUrl) || '[]',
                imgReplyUrl: addressesOf(tempReplyUrl),
              }
            }),
          }),
        done() {
          inspectionAnswered.tell()
          leaveSaying('提交成功！', 2000)
        },
        refused: ({ msg }) => toast(`提交失败！msg:${msg ?? ''}`, 2000),
      }
    },
  })
}
