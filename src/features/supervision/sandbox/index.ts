import dayjs from 'dayjs'
import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { ok, pageOf, refuse } from '~/sandbox/responses'
import type { SupervisionItem } from '../api'
import { addSupervisionApprovals } from './approvals'

const titles = [
  '消防通道整治',
  '科创园二期竣工备案',
  '农民工工资专户检查',
  '汛期排水设施维护',
  '老旧电梯更新改造',
]
const sources = ['集团周例会', '区住建局来文', '安全生产专题会']
const levels = ['一般', '重要', '紧急']
const departments = ['综合管理部', '工程管理部', '成本合约部', '园区运营部', '财务部', '安全质量部']
const projects = ['岚栖科创园二期', '青梓人才公寓', '澜州滨江驿站']
const states = [
  '待接收',
  '办理中',
  '待审核',
  '已退回',
  '延期办理',
  '已暂停',
  '已办结',
  '已终止',
  '已过期',
]

export default function supervision(sandbox: Sandbox) {
  const { app } = sandbox
  const items = Array.from({ length: 58 }, (_, i) => {
    const status = i % 5 < 2 ? 9 : 1 + (i % 8)
    const lead = i % departments.length
    return {
      status,
      level: 1 + (i % 3),
      lead: 131 + lead,
      project: projects[i % 3]!,
      item: {
        id: 300 + i,
        dbSerialNum: `DB${dayjs().year()}${String(i + 1).padStart(4, '0')}`,
        dbTitle: `${projects[i % 3]}${titles[i % titles.length]}`,
        dbTypeName: i % 2 ? '上级来文' : '会议决议',
        dbSource: sources[i % 3],
        dbLwDate: addDays(-40 - i),
        dbLwContent: '请牵头部门会同责任部门抓紧落实，按期反馈。',
        dbContentRequest: '逐项排查，建立问题清单，明确整改责任人和完成时间，办结后提交书面报告。',
        dbAskFinaltime: addDays(status === 9 ? -3 - i : 6 + i),
        dbLevelName: levels[i % 3],
        dbStatusName: states[status - 1],
        leadDeptName: departments[lead],
        responsibleDepts: `${departments[(i + 1) % 6]}、${departments[(i + 2) % 6]}`,
        file: i % 2 ? [{ swUrl: '/files/documents/会议纪要.pdf' }] : [],
        dbSwRecord: i % 3 ? [{ attachment: '/files/documents/来文.pdf' }] : [],
      } satisfies SupervisionItem,
    }
  })
  const findItems = (isOwn: boolean, query: Record<string, string>) => {
    const includes = (list = '', value: unknown) => !list || list.split(',').includes(String(value))
    return items
      .filter(
        ({ status, level, lead, project, item }, i) =>
          (!isOwn || i % 2 === 0) &&
          includes(query.dbStatus, status) &&
          includes(query.dbLevel, level) &&
          includes(query.deptId, lead) &&
          includes(query.projectName, project) &&
          item.dbTitle.includes(query.dbTitle ?? '') &&
          item.dbSource!.includes(query.dbSource ?? ''),
      )
      .map(({ item }) => item)
  }
  addSupervisionApprovals(
    sandbox,
    items.map(({ item }) => item),
  )
  app.get('/db/api/dbRecord/list', c => ok(pageOf(findItems(true, c.req.query()), c.req.query())))
  app.get('/db/api/dbRecord/AllList', c =>
    ok(pageOf(findItems(false, c.req.query()), c.req.query())),
  )
  app.get('/db/api/dbRecord/deptTree', () =>
    ok(departments.map((label, i) => ({ id: 131 + i, label }))),
  )
  app.get('/db/api/dbRecord/getAllDbProject', () =>
    ok(projects.map(projectName => ({ projectName }))),
  )
  app.get('/db/api/dbRecord/getAllDbStatus', () =>
    ok(states.map((dictLabel, i) => ({ dictValue: String(i + 1), dictLabel }))),
  )
  app.get('/db/api/dbRecord/getAllDbLeve', () => ok(levels.map((name, i) => ({ id: i + 1, name }))))
  app.get('/db/api/dbRecord/:id', c => {
    const task = items.find(({ item }) => item.id === Number(c.req.param('id')))
    return task ? ok(task.item) : refuse('没有找到这条督办')
  })
}
