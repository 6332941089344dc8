/*
 * Plays the procurement back end for the sandbox. Each kind gets an inbox of applications, with
 * endpoints for its pending and done lists and for decisions. Rows combine common fields with an
 * invented form for the kind. The progress list and the PDF export reuse the enquiry inbox, so
 * they show the same applications as the approval pages.
 */
import type { Sandbox } from '~/sandbox/app'
import { applicationPdf } from '~/sandbox/documents'
import { inbox, isFiledBetween, newestFirst, taskComment } from '~/sandbox/inbox'
import { listed, ok } from '~/sandbox/responses'
import type { Application } from '~/sandbox/world'
import type { ProcurementDecision, ProcurementKind } from '../api'

const company = '岚栖建工集团有限公司'
/**
 * The keys become part of the URLs below, and their order matters, because the enquiry inbox is
 * later picked by position.
 */
const kinds: Record<ProcurementKind, { name: string; form: (application: Application) => object }> =
  {
    company: {
      name: '公司信息审批',
      // Odd and even indexes get different companies, so that the company name filter has
      // something to tell apart.
      form: application => ({
        companyName: application.index % 2 ? '青麓建材有限公司' : '北渚路桥工程有限公司',
        legalName: '方既明',
        materialTypesStr: '钢材、水泥',
        purchaseCompany: {
          registeredCapital: 2000,
          registeredDate: '2014-05-20',
          companyAddress: '北渚大道118号',
          companyTypeName: '有限责任公司',
          companyScope: '建筑材料销售，市政工程施工',
          licensedBrand: '砚溪',
          uniformSocialCreditCode: '91330100TEST00000X',
          legalIdCard: '330100********0018',
          bankName: '云栖银行北渚支行',
          bankAccount: '6200 0000 0000 1180',
          generalTaxpayerName: '是',
          taxpayerCode: '91330100TEST00000X',
          threeCertificatesName: '是',
          shareholderInformation: '方既明 60%，韦静姝 40%',
          applyFileList: [{ name: '营业执照.jpg', url: '/files/documents/营业执照.jpg' }],
        },
      }),
    },
    enquiry: {
      name: '询价审批',
      form: application => ({
        companyName: company,
        deptName: application.department,
        typeName: '办公设备',
        name: '园区会议室投影设备询价',
        purpose: '更换两间会议室的投影设备',
        remark: '请于一周内报价',
        purchaseApplyFileList: [{ name: '技术要求.pdf', url: '/files/documents/技术要求.pdf' }],
      }),
    },
    postscript: {
      name: '招标变更、澄清补遗审批',
      form: application => ({
        companyName: company,
        deptName: application.department,
        bidContentName: application.index % 2 ? '澄清补遗' : '招标变更',
        title: '科创园三期电梯采购招标文件补遗',
        content: '第三章第2条的交货期由90日改为75日，其余不变。',
        reason: '工期提前。',
        purchaseApplyFileList: [{ name: '补遗文件.pdf', url: '/files/documents/补遗文件.pdf' }],
      }),
    },
  }

export default function procurement({ app, world }: Sandbox) {
  // Returns a mapper for one kind. The form is spread last, so its fields would win over common
  // ones of the same name.
  const row = (form: (application: Application) => object) => (application: Application) => ({
    id: application.id,
    procInstId: application.uuid,
    taskName: application.steps.find(({ time }) => !time)?.task,
    procStatus: application.status + 1,
    nickName: application.person,
    createTime: application.filedAt,
    actTaskCommentDTOList: newestFirst(application).map(taskComment),
    ...form(application),
  })
  const boxes = Object.entries(kinds).map(([kind, { name, form }]) => {
    // Must equal the list path registered for this kind in the pages.
    const appUrl = `/pages/home/homeAgency/page/purchase/${kind}/list`
    const box = inbox(world, { id: `purchase-${kind}`, typeName: name, appUrl }, 2)
    const path = `/purchase/api/${kind}Approval`
    box.addLists(app, [`${path}/todoList`, `${path}/doneList`], (applications, c) => {
      // Reads the date names of all kinds, since one handler serves them: postscript sends the
      // search variants, the others startDate and endDate.
      const { searchEndDate, searchStartDate, startDate, endDate, companyName } = c.req.query()
      const rows = applications
        .filter(application =>
          isFiledBetween(application, startDate ?? searchStartDate, endDate ?? searchEndDate),
        )
        .map(row(form))
        .filter(each => JSON.stringify(each).includes(companyName ?? ''))
      // The total counts the rows left after filtering, and all of them are returned at once.
      return ok({ rows, total: rows.length })
    })
    app.post(`${path}/deal`, async c => {
      // The decision is found by procInstId, which the rows fill with the application's uuid.
      const { procInstId, isPass, comment }: ProcurementDecision = await c.req.json()
      return box.decide(procInstId, isPass, comment)
    })
    return box
  })
  // Position 1 is enquiry, after company at 0 and before postscript at 2.
  const enquiries = boxes[1]!
  app.get('/purchase/api/enquiryApply/list', c => {
    const { startDate, endDate } = c.req.query()
    // Starts from all enquiries and not just one tab, so pending and decided ones appear together.
    const rows = enquiries.all
      .filter(application => isFiledBetween(application, startDate, endDate))
      .map(row(kinds.enquiry.form))
    return listed(rows)
  })
  // The id is the one from the row, which the detail page puts into the export link.
  app.get('/purchase/api/enquiryApply/exportPDF/:id', c =>
    applicationPdf('询价申请表', enquiries.find(c.req.param('id'))),
  )
}
