import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

export default function documentApprovals({ app }: Sandbox) {
  for (const path of [
    '/purchase/api/bidFileApproval/todoList',
    '/purchase/api/bidFileApproval/doneList',
    '/ycyth/api/task/myTodo/list',
    '/ycyth/api/task/myDone/list',
  ])
    app.get(path, () => ok({ rows: [], total: 0 }))
  app.get('/ycyth/api/userSignature/getMySignatureInfo', () => ok({}))
}
