import { get, path, quiet, withProfilePrefix } from './request'

/** One row of a dictionary: records store `dictValue`, screens show `dictLabel`. */
export interface DictItem {
  dictValue: string
  dictLabel: string
}
/** Loads a dictionary of the system service. Those of the /wx service are loaded by `getDicList`. */
export const getDicts = (type: string, query?: { type: string }) =>
  quiet.get<DictItem[]>(path`/dev-api/system/dict/data/type/${type}`, query)
/** Loads a dictionary of the legal office, which requires the type in the query too. */
export const getLawDicts = (type: string) => getDicts(type, { type })
/** Loads a dictionary of the /wx service. */
export const getDicList = (dictType: string) =>
  quiet.get<DictItem[]>('/wx/api/wechat/common/dicList', { dictType })

/** One step of an approval chain. `required` is the text "true" when the applicant must choose a person. */
export interface WorkflowNode {
  nodeName: string
  orderNum: number
  required?: string
  userOption?: { userId: string | number; nickName: string; deptId?: string | number }[]
  userId?: string | number
}
export interface WorkflowDefinition {
  workflowType: string
  workflowName?: string
  nodeParam: WorkflowNode[]
}
/** Loads the approval chains of a general affairs form. */
export const getWorkflowDefine = (query: { applyType: string; deptId?: string | number }) =>
  get<WorkflowDefinition[]>(
    withProfilePrefix(
      '/system/api/system/sysFormWorkflowDefine/getWorkflowDefineByApplyTypeAndDeptId',
    ),
    query,
  )
/** Loads the approval chains of all other forms. */
export const getWorkflow = (query: { applyType: string; deptId?: string | number; open?: true }) =>
  quiet.get<WorkflowDefinition[]>('/dev-api/system/sysFormWorkflowDefine/getWorkflowDefine', query)
