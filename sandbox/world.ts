export interface ApplicationStep {
  task: string
  person: string
  userId: number
  time?: string
  agreed?: boolean
  remark?: string
}
/** An application, before it is converted to the format of its service. */
export interface Application {
  id: number
  /** The id of its kind. */
  kind: string
  /** Its index within its kind. Selects the sample data, which therefore doesn't depend on other kinds. */
  index: number
  uuid: string
  /** The id of the form, which some back-ends distinguish from that of the application. */
  formId: number
  person: string
  department: string
  userId: number
  filedAt: string
  /** 0 waits for the user, 1 agreed, 2 refused */
  status: 0 | 1 | 2
  steps: ApplicationStep[]
  /** The submitted form, if the user has filed it since the start. */
  form?: Record<string, unknown>
}

/** A kind of task for the user. The to-do lists and counts are generated from these. */
export interface WaitingKind {
  id: string
  typeName: string
  /** The page that lists it. */
  appUrl: string
  pic?: string
  des?: string
  count: () => number
}

/** Creates the state that the features share. All names are fictitious. */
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
    /** All applications created by `inbox`, as some services return the steps of another service's applications. */
    applications: [] as Application[],
    /** By type: a list of labels, whose values count from 1, or the labels by value. */
    dictionaries: {} as Record<string, string[] | Record<string, string>>,
    /** The steps of the approval chains, by `applyType`: one list, or several by the name of the variant. */
    chains: {} as Record<string, string[] | Record<string, string[]>>,
    /** Adds an application for the user to decide, by the id of its kind. */
    addApplication: {} as Record<string, (form: Record<string, unknown>) => void>,
    /** What the user has filed, by kind, the newest first. */
    submittedForms: {} as Record<string, Record<string, unknown>[]>,
  }
}
export type World = ReturnType<typeof createWorld>
