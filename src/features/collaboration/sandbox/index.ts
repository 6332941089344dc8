import type { Sandbox } from '~/sandbox/app'
import { ok } from '~/sandbox/responses'

const basePath = '/pages/modules/officeAuto/homeCollaborate/page/'
const menu: Record<string, [menuName: string, page: string][]> = {
  common_use: [
    ['请假申请', 'attendance/leave'],
    ['加班申请', 'attendance/overtime'],
    ['核销申请', 'attendance/writeoff'],
    ['出差申请', 'attendance/bTrip'],
    ['接待申请', 'colligate/accept/accept'],
    ['商务用车', 'colligate/accept/receptioncar'],
    ['集团印章', 'colligate/seal/group'],
    ['事前审批', 'colligate/accept/preapproval'],
    ['会议申请', 'meet/meetingManager/meetingManager'],
    ['会议室申请', 'meet/meetingroom/meetingroom'],
    ['议题申请', 'meet/apply/apply'],
  ],
  kq_manage: [
    ['打卡记录', 'attendance/punch'],
    ['换班申请', 'attendance/onduty'],
    ['区内外出', 'attendance/out'],
    ['外出报备', 'attendance/covid'],
    ['集团加班', 'attendance/overtimeRecord'],
  ],
  purchase_manage: [
    ['机械维修', 'colligate/table/equipmentrepair'],
    ['招标文件', 'recruit/bidDoc'],
    ['内部招标', 'recruit/insetBidDoc'],
    ['清单审批', 'recruit/checkList'],
  ],
  sw_manage: [
    ['收文审批', 'rvFiles/rvCheck'],
    ['收文办理', 'rvFiles/rvHandle'],
    ['收文记录', 'rvFiles/receive'],
    ['发文审批', 'rvFiles/fwUnapproved'],
    ['发文管理', 'rvFiles/fwAdminList'],
    ['意见征询', 'rvFiles/fwOpinionCollectionUnapproved'],
  ],
  bx_manage: [['财务报销', 'Reimbursement/check']],
  law_manage: [['合同审批', 'legal/contractApproval']],
  hr_manage: [
    ['请假记录', 'attendance/record?type=leave'],
    ['我的工资单', 'hr/salarySheet'],
  ],
  db_manage: [
    ['我的督办', 'supervise/mySupervisor'],
    ['督办记录', 'supervise/spviseRecord'],
  ],
  meet_manage: [['已审批议题', 'meet/topicApprovaled/topic']],
  trzzw_manage: [
    ['还款计划', 'trzzw/repay'],
    ['月度还款', 'trzzw/month'],
  ],
  suggestion_manage: [
    ['意见箱', 'suggestManage/suggestBox'],
    ['收件箱', 'suggestManage/rvBox'],
    ['意见箱查看', 'suggestManage/suggestRecord'],
    ['书记信箱', 'mailboxManage/mailbox'],
  ],
}

export default function collaboration({ app, world }: Sandbox) {
  const permissionOf = (page: string) => `app:teamwork:${page.split('/').at(-1)}`
  world.permissions.push(
    ...Object.values(menu).flatMap(tiles => tiles.map(([, page]) => permissionOf(page))),
  )
  app.post('/wx/api/wechat/teamwork/list', () =>
    ok(
      Object.fromEntries(
        Object.entries(menu).map(([key, tiles]) => [
          key,
          tiles.map(([menuName, page], i) => ({
            id: `${key}-${i}`,
            menuName,
            pic: '/images/icon/icon-shenqing.png',
            appUrl: basePath + page,
            permission: permissionOf(page),
          })),
        ]),
      ),
    ),
  )
}
