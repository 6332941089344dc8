import { formatDate, addDays } from '@/platform/dates'
import type { Application } from '~/sandbox/world'
import type { KqModule } from '../api'

const leaves = [
  [2, '年假', 3, '回老家探望父母，工作已交接给同事。'],
  [1, '事假', 0.5, '上午办理房产过户手续。'],
  [3, '病假', 2, '感冒发烧，医生建议休息两天。'],
  [9, '育儿假', 1, '孩子幼儿园亲子活动。'],
] as const
const file = (name: string) => ({ fileName: name, url: `/files/documents/${name}` })

interface Kind {
  name: string
  page: string
  waiting: number
  form: (application: Application) => object
}
export const attendanceKinds: Record<KqModule, Kind> = {
  blocLeave: {
    name: '请假审批',
    page: 'leave/leave',
    waiting: 9,
    form(application) {
      const [leaveType, leaveTypeName, leaveDay, content] =
        leaves[application.index % leaves.length]!
      return {
        applyType: leaveTypeName,
        leaveType,
        leaveTypeName,
        leaveStartDate: addDays(3, application.filedAt),
        leaveEndDate: addDays(2 + Math.ceil(leaveDay), application.filedAt),
        leaveDay,
        halfDayName: leaveDay === 0.5 ? '上午' : '',
        leaveChildBirthday: leaveType === 9 ? '2024-05-18' : '',
        content,
        files: leaveType === 3 ? [file('诊断证明.jpg')] : [],
      }
    },
  },
  overtime: {
    name: '加班申请审批',
    page: 'overtime/overtime',
    waiting: 3,
    form: application => ({
      applyType: application.index % 2 ? '休息日加班' : '工作日加班',
      overTimeDate: formatDate(application.filedAt),
      content: '鹭洲体育馆钢结构吊装，需现场值守。',
      files: [file('吊装计划.jpg')],
    }),
  },
  onBusiness: {
    name: '出差申请审批',
    page: 'bTrip/bTrip',
    waiting: 3,
    form: application => ({
      applyType: '出差申请',
      travelStartDate: addDays(2, application.filedAt),
      travelEndDate: addDays(4, application.filedAt),
      travelDay: 3,
      transportName: application.index % 2 ? '高铁' : '单位用车',
      content: '到构件厂见证首批构件出厂检验。',
      place: '云栖—北渚—云栖',
      userList: application.index % 2 ? [{ nickName: '江书遥' }, { nickName: '许清和' }] : [],
      files: [],
    }),
  },
  epidemicReporting: {
    name: '外出审批',
    page: 'covid/covid',
    waiting: 2,
    form: application => ({
      applyType: '外出报备',
      epidemicStartDate: addDays(1, application.filedAt),
      epidemicEndDate: addDays(1, application.filedAt),
      locus: '云栖园区-自驾-北渚大道-区行政服务中心',
      content: '办理施工许可证变更。',
    }),
  },
  out: {
    name: '区内领导外出审批',
    page: 'out/out',
    waiting: 2,
    form: application => ({
      applyType: '区内领导外出申请',
      outStartDate: `${addDays(1, application.filedAt)} 09:00`,
      outEndDate: `${addDays(1, application.filedAt)} 16:30`,
      outStartPlace: '集团总部',
      outRoutePlace: '鹭洲体育馆项目部',
      outEndPlace: '区住建局',
      outTransport: '公务用车',
      outMeals: '项目部食堂',
      outReason: '参加重点项目协调会，途中检查现场进度。',
    }),
  },
  writeoff: {
    name: '核销申请审批',
    page: 'onduty/onduty',
    waiting: 3,
    form: application => ({
      applyType: '缺卡核销',
      writeOffDate: addDays(-1, application.filedAt),
      writeOffTypeName: application.index % 2 ? '上班缺卡' : '下班缺卡',
      address: application.index % 2 ? '云栖路18号科创园A区' : '',
      content: '当天在工地验收，没有及时打卡。',
      imgs: ['/files/documents/现场照片.jpg'],
    }),
  },
}
