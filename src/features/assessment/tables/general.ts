import { liveTable, sampleTables } from '../statistics'

export const meet = liveTable('会议每日统计表', 'meetMonth', {
  columns: [
    ['主办部门', 'deptName'],
    ['会议总次数', 'totalNum'],
  ],
  periods: [
    ['工作会议', 'meetWorkNum'],
    ['业务会议', 'meetBusinessNum'],
  ],
})

export const article = sampleTables('article', {
  heading: '文宣管理统计表',
  columns: ['主办部门', '文宣总数'],
  parts: ['对内', '对外'],
  figures: { inPeriod: i => [i ? 30 : 100, 15] },
  leads: 'row',
})

export const sw = liveTable('收发文年度管理统计表', 'sw', {
  columns: [
    ['主办部门', 'deptName'],
    ['收文总数', 'totalSwNum'],
    ['发文总数', 'totalFwNum'],
  ],
  periods: [
    ['收文数', 'swNum'],
    ['发文数', 'fwNum'],
  ],
})

export const seal = liveTable('印章每日统计表', 'sealMonth', {
  columns: [
    ['主办部门', 'deptName'],
    ['序号', 'no'],
    ['印章总数', 'totalNum'],
  ],
  periods: [
    ['集团印章数', 'sealNum'],
    ['子公司印章数', 'subSealNum'],
  ],
})

export const hr = liveTable('人事每日统计表', 'hrInfoDetail', {
  columns: [
    ['部门', 'deptName'],
    ['序号', 'no'],
    ['新增总数', 'totalAddCount'],
    ['离职总数', 'totalReduceCount'],
    ['调岗总数', 'totalTransferCount'],
  ],
  periods: [
    ['新增人数', 'addCount'],
    ['离职人数', 'reduceCount'],
    ['调岗人数', 'transferCount'],
  ],
  empty: undefined,
})

export const petition = sampleTables('petition', {
  heading: '信访管理统计表',
  columns: ['责任部门', '信访总数'],
  parts: ['已立项', '已办结', '已回复待办结', '处理中'],
})

export const fileManage = sampleTables('fileManage', {
  heading: '档案管理统计表',
  columns: ['主办部门', '文件总数'],
  parts: ['移交', '移出', '借出'],
  periods: 1,
  figures: { inPeriod: i => [i ? 30 : 100, 15] },
  leads: 'row',
})
