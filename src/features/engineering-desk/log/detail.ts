import { isCode, listOf, textOf, type Arrived } from '@/backend/wire'
import { defineRecord } from '@/engines/record/record'
import { rows, section } from '@/engines/record/sections'
import { number, pick } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { errorToast, successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { texts } from '@/widgets/choices'
import { getLog, updateLog, type DailyLog } from '../api'
import { listsOf, photoSections, sentLists } from './photos'

/** The form that adds output and photos to a log later. */
const editForm = (log: Arrived<DailyLog>) =>
  defineForm({
    blank: () => ({ workType: '', outputValue: '', ...listsOf(() => []) }),
    form(record, { take }) {
      take({
        workType: textOf(log.workType),
        outputValue: textOf(log.outputValue),
        ...listsOf(kind =>
          listOf(log[`${kind}List`]).map(({ uploadImage, desc }) => ({
            photos: (Array.isArray(uploadImage) ? uploadImage : []).map(url => ({
              url: textOf(url),
            })),
            desc: textOf(desc),
          })),
        ),
      })
      const { leaveAfter } = useScreen()
      return {
        fields: () => [
          pick('workType', '上班状态', texts('班', '休'), { keeps: textOf(log.workType) || true }),
          number('outputValue', '产值(元)', { placeholder: '产值可之后补充' }),
          photoSections(record),
        ],
        checks: () => [[isCode(log.history, 2), '历史补录日志不可修改!']],
        warn: errorToast,
        submit: '确认修改',
        send: () =>
          updateLog({
            id: log.id,
            workType: record.workType,
            outputValue: record.outputValue,
            ...sentLists(record),
          }),
        refused: ({ msg }) => errorToast(msg || '操作失败!'),
        done() {
          void successToast('操作成功!')
          leaveAfter(0)
        },
      }
    },
  })

export default defineRecord<DailyLog>({
  form: ({ query: { id = '' }, ask }) => ask(getLog, id)?.data,
  detail: ({ form }) => [
    section(
      '项目日志',
      rows(
        ['项目名称', form.projectName],
        ['提交日期', form.fillTime],
        ['检验批', form.jianYanPi],
        ['清单项', form.qingDanXiang],
        ['定位地址', form.location],
      ),
    ),
  ],
  answer: ({ form }) => editForm(form),
})
