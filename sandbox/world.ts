export interface FiledStep {
  task: string
  person: string
  userId: number
  time?: string
  agreed?: boolean
  remark?: string
}
/** An application in the stand-in back-end, before it takes the shape of its service. */
export interface Filed {
  id: number
  /** The id of its kind. */
  kind: string
  /** Its place within its kind, from 0. What it holds is picked by this, so that no other kind changes it. */
  n: number
  uuid: string
  /** Of the form itself, where a back-end tells it from the application. */
  formId: number
  person: string
  department: string
  userId: number
  filed: string
  /** 0 waits for the user, 1 agreed, 2 refused */
  status: 0 | 1 | 2
  steps: FiledStep[]
  /** What was entered, if it was filed while the stand-in ran. */
  form?: Record<string, unknown>
}

/** A kind of work that waits for somebody: the to-do lists and counts are made of these. */
export interface WaitingKind {
  id: string
  typeName: string
  /** The page that lists it. */
  appUrl: string
  pic?: string
  des?: string
  count: () => number
}

/** The state that several features of the stand-in share. All names are invented. */
export function createWorld() {
  return {
    user: {
      userId: 1024,
      userName: 'zhouqing',
      nickName: '周青',
      password: 'lanqi2026',
      phonenumber: '13800001024',
      deptId: 131,
      dept: { deptName: '综合管理部' },
    },
    roles: ['common', 'gcglProjectApproval'],
    permissions: [] as string[],
    waiting: [] as WaitingKind[],
    /** All that `inbox` has laid before the user: several services tell the steps of each other's applications. */
    applications: [] as Filed[],
    /** By type: the labels in their order, or the label of each value. */
    dictionaries: {} as Record<string, string[] | Record<string, string>>,
    /** The steps of the approver chains, by `applyType`: one list, or one for each variant by its name. */
    chains: {} as Record<string, string[] | Record<string, string[]>>,
    /** Lays another application before the user, by the id of its kind. */
    file: {} as Record<string, (form: Record<string, unknown>) => void>,
    /** What the user has filed, by kind, the newest first. */
    filed: {} as Record<string, Record<string, unknown>[]>,
  }
}
export type World = ReturnType<typeof createWorld>
