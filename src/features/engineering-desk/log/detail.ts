import { isCode, listOf, textOf, type Unchecked } from '@/backend/response'
import { number, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { defineRecord } from '@/engines/record/record'
import { rows, section } from '@/engines/record/sections'
import { errorToast, successToast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { textChoices } from '@/widgets/choices'
import { getLog, updateLog, type DailyLog } from '../api'
import { createPhotoLists, photoSections, toRequestLists } from './photos'

/** The form that adds output and photos to a log later. */
const editForm = (log: Unchecked<DailyLog>) =>
  defineForm({
    initialValues: () => ({ workType: '', outputValue: '', ...createPhotoLists(() => []) }),
    setup(record, { fillStored }) {
      fillStored({
        workType: textOf(log.workType),
        outputValue: textOf(log.outputValue),
        ...createPhotoLists(kind =>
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
          select('workType', '上班状态', textChoices('班', '休'), {
            keepsUnlisted: textOf(log.workType) || true,
          }),
          number('outputValue', '产值(元)', { placeholder: '产值可之后补充' }),
          photoSections(record),
        ],
        checks: () => [[isCode(log.history, 2), '历史补录日志不可修改!']],
        showError: errorToast,
        submitText: '确认修改',
        send: () =>
          updateLog({
            id: log.id,
            workType: record.workType,
            outputValue: record.outputValue,
            ...toRequestLists(record),
          }),
        onRefused: ({ msg }) => errorToast(msg || '操作失败!'),
        onSuccess() {
          void successToast('操作成功!')
          leaveAfter(0)
        },
      }
    },
  })

export default defineRecord<DailyLog>({
  form: ({ query: { id = '' }, load }) => load(getLog, id)?.data,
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
  replyForm: ({ form }) => editForm(form),
})
