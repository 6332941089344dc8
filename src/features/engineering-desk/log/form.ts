import { currentAddress, number, select } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { errorToast, successToast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { textChoices, choicesFrom, toChoices } from '@/widgets/choices'
import { addLog, getOwnProjects, getPlace, type ProjectListItem } from '../api'
import { createPhotoLists, photoSections, toRequestLists } from './photos'

/** The daily log of a site. The form stays open after a submission, for the log of the next site. */
export default defineForm({
  initialValues: () => ({
    projectNumber: '',
    projectName: '',
    companyName: '',
    companyId: '' as string | number,
    workType: '班',
    outputValue: '',
    location: '',
    history: 1,
    ...createPhotoLists(() => []),
  }),
  expires: ['location', 'aqjc.photos', 'zljc.photos'],
  setup(record, { reset }) {
    const projects = choicesFrom(getOwnProjects, toChoices('projectNumber', 'projectName'))
    void projects.load()
    return {
      heading: '项目日志',
      fields: () => [
        select<typeof record, ProjectListItem>('projectNumber', '项目名称', projects, {
          empty: '数据为空',
          onChange(_, selected) {
            const { projectName = '', companyName = '', companyId = '' } = selected?.row ?? {}
            Object.assign(record, { projectName, companyName, companyId })
          },
        }),
        select('workType', '上班状态', textChoices('班', '休')),
        number('outputValue', '产值(元)', { placeholder: '产值可之后补充' }),
        currentAddress('location', '定位地址', getPlace),
        photoSections(record),
      ],
      checks: () => [
        ['projectNumber', '请选择项目'],
        ['workType', '请选择上班状态'],
        ['location', '请获取定位地址'],
      ],
      showError: errorToast,
      submitText: '确认提交',
      buttons: [
        {
          text: '申请记录',
          tap: () =>
            open(
              '/pages/modules/engManage/control/fill-info-archive/archive-record/archive-record',
            ),
        },
      ],
      send: () =>
        addLog({
          ...record,
          ...toRequestLists(record),
          outputValue: record.outputValue || undefined,
        }),
      onRefused: ({ msg }) => errorToast(msg || '操作失败!', 2000),
      onSuccess() {
        void successToast('操作成功!')
        reset()
      },
    }
  },
})
