import type { ApiResponse } from '@/backend/request'
import { approverChain, noApprovers } from '@/engines/form/approverChain'
import { approvers } from '@/engines/form/approvers'
import { textArea, heading, select, toggle } from '@/engines/form/fields'
import { defineForm, type Check, type Fields, type FormTools } from '@/engines/form/form'
import { getDepartmentTree } from '@/features/supervision/api'
import { toast } from '@/platform/notices'
import { useScreen } from '@/screens/hooks'
import { choicesFrom, toChoices, textChoices } from '@/widgets/choices'
import { getAcceptanceChain } from '../api'

const premises = {
  bodyHouse: '房屋主体是否完好',
  door: '门是否完好',
  doorLock: '门锁是否完好',
  window: '窗是否完好',
  bathroom: '蹲便器是否完好',
  faucet: '水龙头是否完好',
  lamps: '灯具是否完好',
  ground: '地面是否完好',
} as const
type Premises = Record<keyof typeof premises, boolean>
const blank = () => ({
  type: undefined as string | undefined,
  department: undefined as string | number | undefined,
  departmentName: '',
  ...(Object.fromEntries(Object.keys(premises).map(key => [key, false])) as Premises),
  rmarks: '',
  approvers: noApprovers(),
})
type Acceptance = ReturnType<typeof blank>

interface Definition<R> {
  heading: string
  initialValues: () => R
  /**
   * Runs once, like the setup of a component. Data about tenants must be set with `fill`, so that it isn't kept on the
   * device.
   */
  setup: (
    record: R & Acceptance,
    fill: FormTools<R & Acceptance>['fill'],
  ) => {
    /** The fields before the state of the rooms. `notes` are those after it. */
    fields: () => Fields<R>
    notes?: Fields<R>
    /** Checks in addition to those of the approver chain. */
    checks?: () => Check<R>[]
    /** Returns the fields of the request besides the state of the rooms, the remark and the approvers. */
    requestFields: () => object
  }
  send: (body: object) => Promise<ApiResponse>
}

/** Defines the acceptance forms for moving into a shop or a flat, and for moving out. */
export const defineAcceptanceForm = <R extends object>(definition: Definition<R>) =>
  defineForm<R & Acceptance>({
    initialValues: () => ({ ...blank(), ...definition.initialValues() }),
    setup(record, { fill }) {
      const { leaveWithToast } = useScreen()
      const departments = choicesFrom(getDepartmentTree, toChoices('id', 'label'))
      void departments.load()
      const chain = approverChain((record as Acceptance).approvers, getAcceptanceChain, {
        firstOnly: true,
      })
      void chain.open()
      const {
        fields,
        notes = [],
        checks = () => [],
        requestFields,
      } = definition.setup(record, fill)
      const common = (): Fields<Acceptance> => [
        select('type', '类型', textChoices('店铺', '公租房')),
        select('department', '申请人部门', departments, {
          onChange: (_, selected) => {
            record.departmentName = selected?.text ?? ''
          },
        }),
      ]
      const state = (): Fields<Acceptance> =>
        Object.entries(premises).map(([key, label]) => toggle(key as keyof Premises, label))
      return {
        heading: definition.heading,
        fields: () =>
          [
            common(),
            fields(),
            state(),
            notes,
            textArea<Acceptance>('rmarks', '备注', { max: 100 }),
            heading(`审核节点(${chain.steps.value.length})`),
            approvers('approvers', chain, {
              title: ({ nodeName }) => nodeName,
              isRequired: () => false,
            }),
          ] as Fields<R & Acceptance>,
        checks: () => [...checks(), ...chain.requireLoaded('approvers')] as Check<R & Acceptance>[],
        submitText: '确认提交',
        send: () =>
          definition.send({
            type: record.type ?? '请选择',
            ...requestFields(),
            ...Object.fromEntries(
              Object.keys(premises).map(key => [key, record[key as keyof Premises]]),
            ),
            rmarks: record.rmarks,
            status: 0,
            // A step without an approver may have null, which must not be sent.
            ...Object.fromEntries(
              chain.steps.value.map(({ userId }, i) => [
                `approvalUserId_${i + 1}`,
                userId ?? undefined,
              ]),
            ),
          }),
        onSuccess() {
          leaveWithToast('提交成功')
        },
        onRefused: ({ msg }) => toast(msg || '提交失败'),
      }
    },
  })
