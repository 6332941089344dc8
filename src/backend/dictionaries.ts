import { get, path, quiet, switching } from './request'

/** One row of a dictionary: records store `dictValue`, screens show `dictLabel`. */
export interface DictItem {
  dictValue: string
  dictLabel: string
}
/** Two services, each with dictionaries of its own. */
export const getDicts = (type: string, query?: { type: string }) =>
  quiet.get<DictItem[]>(path`/dev-api/system/dict/data/type/${type}`, query)
/** Those of the legal office are asked for with their name in the query too. */
export const getLawDicts = (type: string) => getDicts(type, { type })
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
export const getWorkflowDefine = (query: { applyType: string; deptId?: string | number }) =>
  get<WorkflowDefinition[]>(
    switching('/system/api/system/sysFormWorkflowDefine/getWorkflowDefineByApplyTypeAndDeptId'),
    query,
  )
/** Other forms ask here for their chain. */
export const getWorkflow = (query: { applyType: string; deptId?: string | number; open?: true }) =>
  quiet.get<WorkflowDefinition[]>('/dev-api/system/sysFormWorkflowDefine/getWorkflowDefine', query)
