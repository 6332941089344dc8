/*
 * Registers the sandbox routes of the feature: first statistics, work logs and points, then three
 * simple web pages that differ only in path and title.
 */
import type { Sandbox } from '~/sandbox/app'
import { htmlPage } from '~/sandbox/responses'
import { addPoints, addWorkRecords } from './staff'
import { addStatistics } from './statistics'

export default function assessment(sandbox: Sandbox) {
  addStatistics(sandbox)
  addWorkRecords(sandbox)
  addPoints(sandbox)
  const titles = {
    yearAssess: '得分明细',
    monthAssess: '月度考核',
    businessYearAssess: '年度考核',
  }
  for (const [page, title] of Object.entries(titles))
    sandbox.app.get(`/hr/webView/blocAssess/${page}`, c => {
      const { name = '各部门', year = '', month } = JSON.parse(c.req.query('param') ?? '{}')
      // Parts that are absent vanish: year 2024 with month 5 gives 2024年5月, the year alone 2024年.
      const period = `${year && `${year}年`}${month ? `${month}月` : ''}`
      return htmlPage(
        title,
        `<p>${name}${period}综合得分 96 分，其中工作实绩 58 分，日常管理 38 分。</p>`,
      )
    })
}
