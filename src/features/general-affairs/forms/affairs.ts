import { getWorkflowDefine, type WorkflowNode } from '@/backend/dictionaries'
import type { ApiResponse } from '@/backend/request'
import { storedUserId } from '@/backend/user'
import { approverChain, noApprovers } from '@/engines/form/approverChain'
import { approvers } from '@/engines/form/approvers'
import { heading, select } from '@/engines/form/fields'
import { defineForm, type Check, type Fields } from '@/engines/form/form'
import { fourMegabytes } from '@/engines/form/uploads'
import { getDepartments } from '@/features/organisation/api'
import { errorToast, successToast } from '@/platform/notices'
import { storedUser } from '@/platform/storage'
import { useScreen } from '@/screens/hooks'
import { redirect, switchTab } from '@/screens/stack'
import { useTabs } from '@/screens/tabs'
import { choicesFrom, toChoices } from '@/widgets/choices'
import type { ColligateApprover, ColligateAttachment } from './api'

const workConsole = '/pages/modules/officeAuto/control/index'

export interface Contents<R> {
  fields: () => Fields<R>
  checks: () => Check<R>[]
}
interface AffairsForm<R extends object> {
  /**
   * The back-end's key of the approval chain, as is `approveType`. The sandbox accepts any key, so tests can't detect
   * a wrong one.
   */
  chain: string | ((record: R) => string)
  approveType: string
  /** The record's key for the applying department. */
  department: keyof NoInfer<R> & string
  initialValues: () => R
  setup(record: R, chain: { reload: () => unknown; narrow: () => void }): Contents<NoInfer<R>>
  /** Returns the steps that the application needs. */
  requiredSteps?: (record: R, nodes: WorkflowNode[]) => WorkflowNode[]
  /** Requires at least one approval step. */
  needsStep?: boolean
  add: (body: R & { approvalList: ColligateApprover[] }) => Promise<ApiResponse>
}

/**
 * Defines an application to general affairs. Adds the departments that the user may apply for, the approval chain of
 * the selected department, and the handling of the response.
 */
export const affairsForm = <R extends object>(definition: AffairsForm<R>) =>
  defineForm({
    initialValues: () => ({ ...definition.initialValues(), approvers: noApprovers() }),
    setup(record) {
      const { department, approveType, requiredSteps = (_, nodes) => nodes } = definition
      const { isVisible } = useScreen()
      const departments = choicesFrom(getDepartments, toChoices('deptId', 'deptName'))
      void departments.load({ functionCode: 'operator', userId: storedUserId() })

      const chain = approverChain(
        record.approvers,
        (applyType: string, deptId: string | number) => getWorkflowDefine({ applyType, deptId }),
        { filterSteps: nodes => requiredSteps(record, nodes) },
      )
      const chainParams = () => {
        const applyType =
          typeof definition.chain === 'string' ? definition.chain : definition.chain(record)
        return [applyType, (record[department] ?? storedUser('deptId')) as string | number] as const
      }
      const reload = () => chain.load(...chainParams())
      // A restored draft already determines which steps it needs.
      void chain.open(...chainParams()).then(chain.updateSteps)
      const { fields, checks } = definition.setup(record, { reload, narrow: chain.updateSteps })

      return {
        submitText: '确 定',
        fields: () => [
          select<Record<string, string>>(department, '申请部门:', departments, {
            placeholder: '请选择申请部门',
            onChange: reload,
          }),
          ...fields(),
          heading('审批人'),
          approvers('approvers', chain),
        ],
        showError: text => errorToast(text, 2000),
        // The number of guests may have changed since the chain was last narrowed.
        prepare: chain.updateStepsOnSubmit,
        checks() {
          return [
            ...chain.requireApprovers('approvers'),
            [department, '请选择申请部门'],
            ...checks(),
            ...chain.requireLoaded('approvers'),
            [
              definition.needsStep && !chain.steps.value.length,
              '请至少选择一个审批人',
              'approvers',
            ],
          ]
        },
        send() {
          const { approvers: _, ...body } = record
          const approvalList = chain.mapSelected(({ nodeName, orderNum, userId }) => ({
            approveName: nodeName,
            approveOrder: orderNum,
            assignee: userId,
            approveType,
          }))
          return definition.add({ ...(body as unknown as R), approvalList })
        },
        onSuccess() {
          void successToast('新增成功', 2000)
          // If the console is a tab, switch to it: redirecting would open it a second time.
          if (isVisible.value)
            void (useTabs().isTab(workConsole) ? switchTab : redirect)(workConsole)
        },
        onRefused({ msg }) {
          void errorToast(msg || '提交失败，请重试', 2000)
          void reload().then(chain.updateSteps)
        },
      }
    },
  })

export const noDepartment = undefined as string | number | undefined

export const attachmentOptions = {
  ...fourMegabytes,
  to: '/dev-api/colligate/uploadFile/upload',
  errorText: '附件上传失败!',
  toEntry: ({ url, originalName }: { url: string; originalName: string }): ColligateAttachment => ({
    url,
    isShow: false,
    originalName,
  }),
  urlOf: ({ url }: ColligateAttachment) => url,
}
