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
  }
}
export type World = ReturnType<typeof createWorld>
