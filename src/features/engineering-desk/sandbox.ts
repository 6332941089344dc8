/*
 * Answers two project requests from four fixed projects: a search by part of the name, and an
 * owner's list with the first three.
 */
import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

const projects = [
  ['云栖科创园A区厂房', '北渚路桥工程有限公司'],
  ['望潮湾人才公寓一期工程', '岚栖置业有限公司'],
  ['北渚大道改造工程', '北渚路桥工程有限公司'],
  ['澄怀实验楼装修工程', '岚栖园区运营有限公司'],
].map(([projectName = '', companyName = ''], i) => ({
  projectName,
  projectNumber: `XM-2026-${101 + i}`,
  pmProjectTypeId: 1,
  chiefOfficeStatus: '1',
  projectId: 101 + i,
  companyName,
  companyId: 131 + i,
}))

export default function engineeringDesk({ app }: Sandbox) {
  app.get('/gcgl/api/pmProjectInformations/getPmProjectInformationList', c => {
    // Without a name the sought text is empty, which each project name includes, so the full list
    // comes back.
    const sought = c.req.query('projectName') ?? ''
    return ok(projects.filter(({ projectName }) => projectName.includes(sought)))
  })
  app.post('/gcgl/api/kestrel/owner/getOwnerProjectList', () => ok(projects.slice(0, 3)))
}
