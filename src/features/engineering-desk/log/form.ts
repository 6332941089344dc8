import { located, number, pick } from '@/engines/form/fields'
import { defineForm } from '@/engines/form/form'
import { errorToast, successToast } from '@/platform/notices'
import { open } from '@/screens/stack'
import { texts, choicesFrom, named } from '@/widgets/choices'
import { addLog, getOwnProjects, getPlace, type ProjectListItem } from '../api'
import { listsOf, photoSections, sentLists } from './photos'

/** The daily log of a site. The form stays open after a submission, for the log of the next site. */
export default defineForm({
  blank: () => ({
    projectNumber: '',
    projectName: '',
    companyName: '',
    companyId: '' as string | number,
    workType: '班',
    outputValue: '',
    location: '',
    history: 1,
    ...listsOf(() => []),
  }),
  expires: ['location', 'aqjc.photos', 'zljc.photos'],
  form(record, { reset }) {
    const projects = choicesFrom(getOwnProjects, named('projectNumber', 'projectName'))
    void projects.load()
    return {
      heading: '项目日志',
      fields: () => [
        pick<typeof record, ProjectListItem>('projectNumber', '项目名称', projects, {
          empty: '未查询到项目!',
          changed(_, chosen) {
            const { projectName = '', companyName = '', companyId = '' } = chosen?.row ?? {}
            Object.assign(record, { projectName, companyName, companyId })
          },
        }),
        pick('workType', '上班状态', texts('班', '休')),
        number('outputValue', '产值(元)', { placeholder: '产值可之后补充' }),
        located('location', '定位地址', getPlace),
        photoSections(record),
      ],
      checks: () => [
        ['projectNumber', '请选择项目'],
        ['workType', '请选择上班状态'],
        ['location', '请获取定位地址'],
      ],
      warn: errorToast,
      submit: '确认提交',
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
        addLog({ ...record, ...sentLists(record), outputValue: record.outputValue || undefined }),
      refused: ({ msg }) => errorToast(msg || '操作失败!', 2000),
      done() {
        void successToast('操作成功!')
        reset()
      },
    }
  },
})
