/*
 * Answers the sandbox requests about a project's archive: daily logs, documents, site pictures and
 * work progress. `archive` registers four groups of routes on the app. Most answers are built from
 * fixed samples, some of them scaled to the project in the query. Only the site pictures keep
 * state: uploads are added to lists in memory, which the two picture routes then read.
 */
import dayjs from 'dayjs'
import { today } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { projectScale } from '~/sandbox/projects'
import { htmlPage, listed, ok } from '~/sandbox/responses'
import {
  timeDaysAgo,
  scaleProgress,
  projectNumberAt,
  photo,
  projectIndexOf,
  projects,
  total,
} from './site'

/**
 * Returns JSON text, not a list, with each address nested under `response.data`. Pages have to
 * parse it first.
 */
const photoList = (...names: string[]) =>
  JSON.stringify(
    names.map(name => ({
      response: { data: { url: photo(name), thumbnail: photo(name) } },
      remark: '',
    })),
  )
/**
 * Also JSON text, but a flat list with a single file.
 */
const pdfList = (name: string) => JSON.stringify([{ name, url: `/files/documents/${name}.pdf` }])
const weathers = ['icon-_qing', 'icon-duoyun', 'icon-yu', 'icon-_qing', 'icon-duoyun', 'icon-wu']

function logs({ app }: Sandbox) {
  const base = '/gcgl/api/PmInfoArch'
  // Sunday is the free day, as `day()` counts from 0 for Sunday.
  const isFree = (date: string) => dayjs(date).day() === 0
  // Leaves gaps on purpose-chosen days: dates with remainder 3 after division by 4 have no log,
  // such as the 3rd, 7th and 11th. Future days have none either; comparing the texts works because
  // year, month and day come in that order.
  const isLogged = (date: string) => date <= today() && dayjs(date).date() % 4 !== 3
  app.get(`${base}/selectByMouthAndProjectNum`, c => {
    // The query holds a year and month, to which the first day is added. Without it the current
    // month is used.
    const month = dayjs(`${c.req.query('searchMouth') ?? today().slice(0, 7)}-01`)
    // The filter runs before the second `map`, so the weather follows the number of logged days,
    // not the date. The 1st, 2nd and 4th get the first three icons.
    return c.json(
      Array.from({ length: month.daysInMonth() }, (_, i) =>
        month.add(i, 'day').format('YYYY-MM-DD'),
      )
        .filter(isLogged)
        .map((fillTime, i) => ({
          fillTime,
          workType: isFree(fillTime) ? '休' : '班',
          weatherIcon: weathers[i % weathers.length],
        })),
    )
  })
  app.get(`${base}/getConstructionContent`, c => {
    const { date = '', gcglProjectCode } = c.req.query()
    // Only the output grows with the size of the project; the percentages stay as they are.
    const done = [
      { name: '五层梁板混凝土', dayOutput: 5.4, allPercent: '62%', dayPercent: '3%' },
      { name: '六层柱钢筋', dayOutput: 4.2, allPercent: '35%', dayPercent: '5%' },
      { name: '二层砌体', dayOutput: 3, allPercent: '18%', dayPercent: '2%' },
    ].map(each => ({ ...each, dayOutput: each.dayOutput * projectScale(gcglProjectCode).size }))
    // Future days and Sundays have no work to report.
    return c.json(date > today() || isFree(date) ? [] : done)
  })
  app.get(`${base}/appList`, c => {
    const { fillTime = today() } = c.req.query()
    const log = {
      id: 7001,
      fillTime,
      workType: '班',
      weather: '多云，18至26度',
      aqjy: photoList('班前教育', '安全帽检查'),
      jsjd: photoList('模板交底'),
      hyjy: photoList('周例会'),
      qysj: photoList('试块取样'),
      bgqs: pdfList('三层楼板开洞变更单'),
      qtqk: '下午两点停电半小时，用发电机继续浇筑。',
      params: {
        aqjcArr: [{ url: photo('临边防护') }],
        aqhfArr: [{ url: photo('防护已补齐') }],
        gdzlArr: [
          { itemName: '施工许可证', tableName: 'pmProjectStageNine', createTime: timeDaysAgo(120) },
        ],
      },
    }
    // Uses the same rule as the month view, so a day that is missing there has no log here.
    const rows = isLogged(fillTime) ? [log] : []
    return listed(rows)
  })
}

function files({ app }: Sandbox) {
  const base = '/gcgl/api/infoManage'
  app.get(`${base}/getFileList`, c => c.json({ filesObj: pdfList('施工许可证') }))
  // The first four items are finished, 400, 340, 280 and 220 days ago. The last has status 0 and
  // no date, which gives the page an open item to show.
  app.get(`${base}/getProjectNineTeenItemsFiles`, () =>
    ok(
      ['立项批复', '建设用地规划许可证', '建设工程规划许可证', '施工许可证', '竣工验收备案'].map(
        (itemName, i) => ({
          itemName,
          tableName: `pmProjectStage${i}`,
          status: i < 4 ? 1 : 0,
          createTime: i < 4 ? timeDaysAgo(400 - i * 60) : null,
        }),
      ),
    ),
  )
  app.get(`${base}/getNineteenItemForAppInfo`, () => ok([]))
  // One row holds four kinds of drawings, each as JSON text with a date of its own.
  app.get(`${base}/getProjectDrawingFile`, () =>
    ok([
      {
        imgObj: pdfList('水电施工图'),
        imgObjDate: timeDaysAgo(300),
        jiegouImgObj: pdfList('结构施工图'),
        jiegouImgObjDate: timeDaysAgo(310),
        jianzhuImgObj: pdfList('建筑施工图'),
        jianzhuImgObjDate: timeDaysAgo(315),
        fanganImgObj: pdfList('规划方案'),
        fanganImgObjDate: timeDaysAgo(420),
      },
    ]),
  )
  // The second row has `null` for one kind of photo, so readers have to cope with a missing list.
  app.get(`${base}/getProjectTechnicalFile`, () =>
    ok([
      {
        hyjy: photoList('周例会', '图纸会审'),
        aqjy: photoList('班前教育'),
        jsjd: photoList('模板交底'),
      },
      { hyjy: photoList('监理例会'), aqjy: null, jsjd: photoList('钢筋交底') },
    ]),
  )
  app.get(`${base}/getPmBuildZhuti`, () =>
    ok([
      { ztName: '1#厂房', projectCost: 3460, buildArea: 4.2, floors: 5 },
      { ztName: '2#厂房', projectCost: 3120, buildArea: 3.8, floors: 5 },
      { ztName: '研发楼', projectCost: 2020, buildArea: 1.8, floors: 9 },
    ]),
  )
  app.get(`${base}/getProjectTypeATrr`, () =>
    ok([
      { prjTypeName: '楼栋数', prjTypeValue: '3' },
      { prjTypeName: '道路长', prjTypeValue: '860' },
    ]),
  )
  // At size 1 the contracted sums agree with the templates in `contracts.ts`: 5280 + 860 = 6140
  // for building, 186 for design, 142 for supervision, and 1177.6 + 182.8 = 1360.4 for materials
  // and machines. Change both together.
  app.get('/gcgl/api/projectDetail/getProjectCosts', c => {
    const { size } = projectScale(c.req.query('projectNumber'))
    return ok({
      costsList: [
        ['建筑安装', 7200, 6140, '/files/documents/施工合同.pdf'],
        ['勘察设计', 420, 186, '/files/documents/设计合同.pdf'],
        ['工程监理', 180, 142, ''],
        ['材料设备', 800, 1360.4, ''],
      ].map(([prjCostsName, approved, contracted, fileUrl]) => ({
        prjCostsName,
        prjCostsAtrrVal: total([Number(approved) * size]),
        contractCosts: total([Number(contracted) * size]),
        closeCosts: null,
        fileUrl,
      })),
    })
  })
}

/** Photos of whole sites, from the side (`nbtst`) and from above (`fst`). Submitted in `engineering-desk`. */
function siteViews({ app }: Sandbox) {
  const samples = (kind: string) => ['一月', '三月', '五月'].map(month => photo(kind + month))
  const views = new Map<string, { nbtst: string[]; fst: string[] }>()
  // Creates the samples at the first request for a project and stores them. Later calls return the
  // same arrays, which is what lets uploads add to them in place.
  function viewsOf(projectNumber = '') {
    const found = views.get(projectNumber) ?? { nbtst: samples('透视'), fst: samples('俯视') }
    views.set(projectNumber, found)
    return found
  }
  app.post('/gcgl/api/uploadNbtstFst', async c => {
    const { projectNumber, nbtstImgUrls, fstImgUrls } = await c.req.json<{
      projectNumber: string
      nbtstImgUrls: { nbtstImgUrl: string }[]
      fstImgUrls: { fstImgUrl: string }[]
    }>()
    const { nbtst, fst } = viewsOf(projectNumber)
    // Appends to the stored arrays, so the newest picture is the last one. Both picture routes
    // rely on this order.
    nbtst.push(...nbtstImgUrls.map(({ nbtstImgUrl }) => nbtstImgUrl))
    fst.push(...fstImgUrls.map(({ fstImgUrl }) => fstImgUrl))
    return ok()
  })
  // Returns all pictures of the project, with the last of each kind as the latest.
  app.get('/gcgl/api/getGcPic', c => {
    const { nbtst, fst } = viewsOf(c.req.query('prjNumber'))
    return ok({
      nbtstList: nbtst.map(thumbnail => ({ thumbnail })),
      fstList: fst.map(thumbnail => ({ thumbnail })),
      nbtstlatestThumb: nbtst.at(-1),
      fstLatestThumb: fst.at(-1),
    })
  })
  // Returns just the last two of each kind: after one upload these are the May sample and the new
  // picture.
  app.get('/gcgl/api/getNbtFstForApp', c => {
    const { nbtst, fst } = viewsOf(c.req.query('projectNumber'))
    return ok({
      nbt: nbtst.slice(-2).map(nbtstImgUrl => ({ nbtstImgUrl })),
      fst: fst.slice(-2).map(fstImgUrl => ({ fstImgUrl })),
    })
  })
}

function progress({ app }: Sandbox) {
  // A negative number gives a date in the future. The time of day is cut off.
  const day = (days: number) => timeDaysAgo(days).slice(0, 10)
  /** The four numbers are days before today: planned start and end, then actual start and end. */
  const work = (
    nodeName: string,
    [from, to, started, finished]: [number, number, number, number],
    done: number,
    children: object[] = [],
  ) => ({
    nodeName,
    projectName: projects[0],
    level: children.length ? 1 : 2,
    value: [
      0,
      day(from),
      day(to),
      day(started),
      day(started - from + to),
      day(started),
      day(finished),
      done,
    ],
    children,
  })
  // Planned ends below zero are still to come, and an actual end of 0 means today, for work in
  // progress. The fifth entry of `value` is the actual start plus the planned length: for '土方开挖',
  // planned from 240 to 205 and started 236 days ago, that is 201 days ago.
  const all = [
    work('地基与基础', [240, 150, 236, 141], 100, [
      work('土方开挖', [240, 205, 236, 198], 100),
      work('桩基', [210, 170, 200, 160], 100),
      work('承台与底板', [175, 150, 165, 141], 100),
    ]),
    work('主体结构', [150, 10, 141, 0], 82, [
      work('钢筋', [150, 20, 141, 0], 85),
      work('模板', [145, 15, 138, 0], 83),
      work('混凝土', [140, 10, 132, 0], 78),
    ]),
    work('建筑装饰装修', [60, -90, 48, 0], 26, [
      work('二次结构砌体', [60, -20, 48, 0], 40),
      work('外墙涂料', [10, -90, 6, 0], 4),
    ]),
    work('机电安装', [30, -190, 18, 0], 13, [
      work('给排水', [30, -120, 18, 0], 20),
      work('电气', [20, -190, 10, 0], 9),
    ]),
  ]
  // Builds a copy for one project and leaves `all` untouched. The first seven entries of `value`
  // are kept and the percentage is scaled; children go through the same steps until there are
  // none. The casts are needed because `work` declares its children as plain objects.
  const worksOf = (projectNumber?: string, works: object[] = all): typeof all =>
    (works as typeof all).map(({ value, children, ...each }) => ({
      ...each,
      projectName: projects[projectIndexOf(projectNumber)],
      value: [
        ...value.slice(0, 7),
        Math.round(100 * scaleProgress(Number(value[7]) / 100, projectNumber)),
      ],
      children: worksOf(projectNumber, children),
    }))
  app.get('/dev-api/gcgl/WorkProgressController/getPmWorkProgressListForEchart', c =>
    ok(worksOf(c.req.query('projectNumber'))),
  )
  // Flattens the tree to the works of the second level. An end date is given only if the scaled
  // percentage is 100; before that it is empty.
  app.get('/gcgl/api/pmProcessNodePercent/uniApp/progressInfo', c =>
    ok(
      worksOf(c.req.query('projectNumber'))
        .flatMap(({ children }) => children as typeof all)
        .map(({ nodeName, value }) => ({
          progressName: nodeName,
          actBeginDate: value[5],
          actEndDate: value[7] === 100 ? value[6] : '',
          progressValue: value[7],
        })),
    ),
  )
  app.get('/gcgl/uniapp/map', () =>
    htmlPage(
      '项目地图',
      projects
        .map((projectName, at) => {
          // Ids start at 101, as in `dashboard.ts`, so the first project has `projectId=101`.
          const query = `projectId=${101 + at}&projectName=${projectName}&projectNumber=${projectNumberAt(at)}`
          const url = `/pages/modules/engManage/project/projectDetail/projectDetail?${query}`
          // The page is meant to be shown in a frame: the link sends the address to the parent
          // window, which has to do the navigating.
          return `<p><a href="javascript:parent.postMessage({ url: '${url}' }, '*')">${projectName}</a></p>`
        })
        .join(''),
    ),
  )
  // Shows only the top level of the tree, with the scaled percentages.
  app.get('/gcgl/api/schedule/wv/fenbugongchengNew', c =>
    htmlPage(
      '分部工程进度',
      worksOf(c.req.query('projectCode'))
        .map(({ nodeName, value }) => `<h3>${nodeName}</h3><p>已完成 ${value[7]}%</p>`)
        .join(''),
    ),
  )
}

export function archive(sandbox: Sandbox) {
  for (const add of [logs, files, siteViews, progress]) add(sandbox)
}
