/*
 * Takes visas through two approval chains, the second of which opens only when the first is
 * approved. The visa is fetched from the app's own route on every request, while the steps are
 * built on first use and then kept by visa id. Reading the history and deciding both go through
 * those kept steps, so a decision shows up in the next read.
 */
import { now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { idOf, ok, refuse } from '~/sandbox/responses'
import { timeDaysAgo, photo, picture } from './site'

interface Visa {
  id: number
  changeMoney: unknown
  applyUserName: string
  applyTime: string
  fileInfoList: { url: string }[]
}
/**
 * A step without `approveTime` is still waiting for a decision.
 */
interface Step {
  name: string
  userName: string
  approveStatus?: number
  approveTime?: string
  approveAmount?: unknown
  approveDesc?: string
  approveImgList?: { url: string }[]
}
/** The approval chains of a visa, in order. `waits` is the step in which the user has to decide. */
const approvalChains = [
  { type: 'pmVisaApproveService', first: '提交申请', waits: '项目负责人审批' },
  { type: 'pmVisaApproveChiefService', first: '总工办收件', waits: '总工审批' },
] as const
const base = '/gcgl/api/pmVisaApprove'

/** The approvals of visas. The visas themselves are submitted to the sandbox of `engineering-desk`. */
export function visas({ app, world }: Sandbox) {
  async function find(id: unknown, authorization = ''): Promise<Visa | undefined> {
    // Goes through the app itself and passes on the caller's authorization, so the inner request
    // carries the same login.
    const response = await app.request(`${base}/${idOf(id)}`, { headers: { authorization } })
    return (await response.json()).data ?? undefined
  }
  const startChain = (
    chainIndex: number,
    userName: string,
    approveAmount: unknown,
    approveTime: string,
  ): Step[] => {
    const { first: name, waits } = approvalChains[chainIndex]!
    const photos = chainIndex ? [] : [photo('变更部位'), picture('签证单')].map(url => ({ url }))
    // The first step is complete from the start, and the second is left without a time so that it
    // can be decided.
    return [
      {
        name,
        userName,
        approveStatus: 0,
        approveTime,
        approveAmount,
        approveDesc: chainIndex ? '资料齐全' : '请审批',
        approveImgList: photos,
      },
      { name: waits, userName: world.user.nickName },
    ]
  }
  function decide(
    steps: Step[][],
    chainIndex: number,
    decision: Partial<Step>,
    approveTime: string,
  ) {
    // An unknown approval type arrives as -1 and a chain not yet opened has no entry, so both end
    // in the refusal below.
    const step = steps[chainIndex]?.[1]
    if (!step) return refuse('还没有轮到这个环节')
    if (step.approveTime) return refuse('这个环节已经审批过')
    Object.assign(step, decision, { userName: world.user.nickName, approveTime })
    // The approved amount, not the one applied for, starts the next chain. As a step can be
    // decided once, each chain is added once and lands at its own index. After the last chain
    // there is nothing to add.
    if (decision.approveStatus === 1 && approvalChains[chainIndex + 1])
      steps.push(startChain(chainIndex + 1, '苏望舟', decision.approveAmount, approveTime))
    return ok()
  }
  const stepsByVisa = new Map<number, Step[][]>()
  function stepsOf({ id, changeMoney, applyTime, applyUserName }: Visa) {
    // Later changes to the visa do not reach steps that exist already.
    const existingSteps = stepsByVisa.get(id)
    if (existingSteps) return existingSteps
    const steps = [startChain(0, applyUserName, changeMoney, applyTime)]
    const agreed = { approveStatus: 1, approveAmount: 26.8, approveDesc: '按现场实测量核减后同意' }
    // Visa 43 starts with its first chain approved yesterday at 26.8, so it waits in the second.
    if (id === 43) decide(steps, 0, agreed, timeDaysAgo(1, '15:10:00'))
    stepsByVisa.set(id, steps)
    return steps
  }

  app.get(`${base}/initVisaList`, async c =>
    ok(await Promise.all([41, 42, 43].map(id => find(id, c.req.header('authorization'))))),
  )
  app.get(`${base}/getVisa`, async c => {
    const visa = await find(c.req.query('id'), c.req.header('authorization'))
    if (!visa) return refuse('签证不存在')
    // Separates the files from the visa and renames `url` to `fileUrl`.
    const { fileInfoList, ...pmVisaApprove } = visa
    const pmVisaApproveFileInfos = fileInfoList.map(({ url: fileUrl }) => ({ fileUrl }))
    return ok({ pmVisaApprove, pmVisaApproveFileInfos })
  })
  app.get(`${base}/listProcOwnerHistory`, async c => {
    const { businessId, approveType } = c.req.query()
    const visa = await find(businessId, c.req.header('authorization'))
    const chainIndex = approvalChains.findIndex(({ type }) => type === approveType)
    // An unknown type shows the first chain. A chain that has not opened, or a missing visa, gives
    // an empty list.
    return ok((visa && stepsOf(visa)[Math.max(0, chainIndex)]) ?? [])
  })
  app.put(base, async c => {
    const { id, formFlow } = await c.req.json()
    const visa = await find(id, c.req.header('authorization'))
    if (!visa) return refuse('签证不存在')
    const { approveStatus, approveDesc, approveAmount, approveImg, approveType } = formFlow
    // The images arrive as JSON text, and an empty value counts as no images.
    const approveImgList = JSON.parse(approveImg || '[]')
    return decide(
      stepsOf(visa),
      approvalChains.findIndex(({ type }) => type === approveType),
      { approveStatus, approveDesc, approveAmount, approveImgList },
      now(),
    )
  })
}
