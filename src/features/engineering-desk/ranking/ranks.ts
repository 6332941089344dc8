/*
 * Defines two ranking tables, one by company and one by project, as tabs of a portrait screen.
 * Both come from `ranking`, which places the columns particular to a table between the shared
 * scores and the shared project sizes. The same column list drives the totals: each field in it
 * but the rank is summed over the loaded rows, and the result is put in front of them as an
 * additional row.
 */
import { listOf, type ApiRecord } from '@/backend/response'
import { defineTable, type Columns, type CellHandler } from '@/engines/table/table'
import { toFixed, numberOf, sum, inTenThousands } from '@/platform/figures'
import { open } from '@/screens/stack'

type Format = (value: unknown) => string
const twoDecimals: Format = value => toFixed(numberOf(value), 2)

/**
 * Without `format` the template is undefined and the table gets no formatter for the field. `as
 * const` keeps the type a tuple, which the `[, field]` destructuring in `ranking` relies on.
 */
const column = (title: string, field: string, format?: Format, width = 90) =>
  [
    title,
    field,
    { width, sort: true, template: format && ((row: ApiRecord) => format(row[field])) },
  ] as const

const scores: Columns<ApiRecord> = [
  column('排名', 'orderNum', undefined, 60),
  column('本月得分', 'benYueDeFen', twoDecimals),
  column('质量得分(本月)', 'zhiLiangDeFen', twoDecimals),
  column('进度得分(本月)', 'jinDuDeFen', twoDecimals),
  column('安全得分(本月)', 'anQuanDeFen', twoDecimals),
]
/** The size of the projects. */
const scale: Columns<ApiRecord> = [
  column('占地面积(亩)', 'zhanDiMianJi', twoDecimals),
  column('建筑面积(万平米)', 'jianZhuMianJi', twoDecimals),
  column('总投资(万元)', 'zongTouZi', twoDecimals),
  column('工程投资(万元)', 'gongChengTouZi', twoDecimals),
  column('楼栋数(栋)', 'louDongShu'),
  column('住宅套数(套)', 'zhuZaiTaoShu'),
  column('住宅面积(万平米)', 'zhuZaiMianJi', twoDecimals),
  column('店面间数(间)', 'dianMianJianShu'),
  column('商业面积(万平米)', 'shangYeMianJi', twoDecimals),
  column('园路面积(万平米)', 'yuanLuMianJi', twoDecimals),
  column('乔木数(棵)', 'qiaoMuShu'),
  column('铺装面积(万平米)', 'puZhuangMianJi', twoDecimals),
  column('亮化数(盏)', 'liangHuaShu'),
  column('景观桥(座)', 'jingGuanQiao'),
  column('道路长(米)', 'daoLuChang', twoDecimals),
  column('道路宽(米)', 'daoLuKuan', twoDecimals),
  column('人行道宽(米)', 'renXingDaoKuan', twoDecimals),
  column('行车道宽(米)', 'xingCheDaoKuan', twoDecimals),
  column('花池宽(米)', 'huaChiKuan', twoDecimals),
]

const total = '合计'
/** Defines a ranking. The first row contains the totals, and is sorted with the others. */
const ranking = (options: {
  url: string
  name: readonly [title: string, field: string]
  open?: CellHandler<ApiRecord>
  figures: Columns<ApiRecord>
}) => {
  const [title, name] = options.name
  const figures = [...scores, ...options.figures, ...scale]
  // The rank is left out, because the total row carries '/' there in place of a sum.
  const totalFields = figures
    .map(([, field]) => String(field))
    .filter(field => field !== 'orderNum')
  // Both conditions are needed: a company that happened to be called 合计 would still have a rank of
  // its own and so not count as the total.
  const isTotal = (row: ApiRecord) => row[name] === total && row.orderNum === '/'
  return defineTable<ApiRecord>({
    request: () => [options.url],
    loadOnce: true,
    prepare(rows) {
      // Sums are taken from the raw values and formatted later by the column, so rounding to two
      // decimals does not add up over the rows.
      const sums = totalFields.map(field => [field, sum(listOf(rows), field)])
      return [{ [name]: total, orderNum: '/', ...Object.fromEntries(sums) }, ...rows]
    },
    isTotal,
    columns: [
      [title, name, { width: 120, ...(options.open && { green: 'always', open: options.open }) }],
      ...figures,
    ],
  })
}

export default {
  rotation: 'portrait',
  tabs: {
    公司排名: ranking({
      url: '/gcgl/api/apiLeadboard/getCompanyRankData',
      name: ['公司名称', 'gongSiMingCheng'],
      figures: [
        column('质量扣分', 'zhiLiangKouFen'),
        column('进度绩效', 'jinDuJiXiao'),
        column('督办情况', 'duBanShuLiang'),
        column('档案资料', 'dangAnDeFen'),
        column('项目个数', 'xiangMuGeShu'),
      ],
    }),
    项目排名: ranking({
      url: '/gcgl/api/apiLeadboard/getProjectRankData',
      name: ['项目名称', 'xiangMuMingCheng'],
      // A row named '/' yields false and opens nothing. Other rows pass on both the number and the
      // name of the project.
      open: ({ row: { projectNumber, xiangMuMingCheng: projectName } }) =>
        projectName !== '/' &&
        open('/pages/modules/engManage/project/projectDetail/projectDetail', {
          projectNumber,
          projectName,
        }),
      figures: [
        column('本月质量平均扣分', 'benYueZhiLiangPingJunKouFen', twoDecimals),
        column('本月计划产值(万元)', 'benYueJiHuaChanZhi', inTenThousands),
        column('本月实际产值(万元)', 'benYueShiJiChanZhi', inTenThousands),
        column('累计产值(万元)', 'leiJiChanZhi', inTenThousands),
        column('本年产值(万元)', 'benNianChanZhi', inTenThousands),
      ],
    }),
  },
} as const
