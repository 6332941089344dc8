import { getWorkflowDefine } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import { storedUserId } from '@/backend/user'
import ApproverChain from '@/engines/form/ApproverChain.vue'
import { approverChain, type ChosenApprovers } from '@/engines/form/approvers'
import { choicesFrom, named } from '@/engines/form/choices'
import { custom, heading } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { fourMegabytes } from '@/engines/form/uploads'
import { errorToast, successToast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import { redirect } from '@/screens/stack'
import { getAuthDeptListUserFnCode, type Department } from '../api'
import type { ColligateApprover, ColligateAttachment } from '../applications'

type Keeps = NonNullable<Parameters<typeof approverChain>[2]>['keeps']

/**
 * What the general-affairs applications have in common: the departments for which the user may apply, the approver
 * chain of the chosen one, and what follows the answer.
 */
export function affairs(
  { approvers }: { approvers: ChosenApprovers },
  {
    chainOf,
    department,
    approveType,
    keeps,
  }: {
    chainOf: () => string
    department: () => string | number | undefined
    approveType: string
    keeps?: Keeps
  },
) {
  const departments = choicesFrom(getAuthDeptListUserFnCode, named<Department>('deptId', 'deptName'))
  void departments.load({ functionCode: 'operator', userId: storedUserId() })
  const chain = approverChain(
    approvers,
    (applyType: string, deptId: string | number) => getWorkflowDefine({ applyType, deptId }),
    { keeps },
  )
  const asked = () => [chainOf(), department() ?? getToken<string | number>('deptId')] as const
  void chain.open(...asked())
  const reload = () => chain.load(...asked())

  return {
    departments,
    chain,
    reload,
    approvers: (): Field<never>[] => [heading('审批人'), custom(ApproverChain, { chain })],
    /** Each step that must have somebody, and each that has just come into view. */
    stepChecks: (added = [] as unknown[]): [boolean, string][] =>
      chain.steps.value.map((step, i) => [
        !step.userId && (step.required === 'true' || added.includes(step)),
        `第${i + 1}个审批节点为必选!`,
      ]),
    approvalList: () =>
      chain.records(({ nodeName, orderNum, userId }): ColligateApprover => ({
        approveName: nodeName,
        approveOrder: orderNum,
        assignee: userId,
        approveType,
      })),
    frame: {
      submit: '确 定',
      warn: (text: string) => errorToast(text, 2000),
      done() {
        void successToast('新增成功', 2000)
        void redirect('/pages/modules/officeAuto/control/index')
      },
      refused({ msg }: ApiResponse) {
        void errorToast(msg ?? '', 2000)
        void reload().then(chain.narrow)
      },
    },
  }
}

export const attachment = {
  ...fourMegabytes,
  to: '/dev-api/colligate/uploadFile/upload',
  failed: '附件上传失败!',
  entry: ({ url, originalName }: { url: string; originalName: string }): ColligateAttachment => ({
    url,
    isShow: false,
    originalName,
  }),
  shows: ({ url }: ColligateAttachment) => url,
}
