import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

export default function engineeringApprovals({ app }: Sandbox) {
  for (const path of ['/gcgl/api/construction/todoList', '/gcgl/api/construction/doneList'])
    app.get(path, () => ok([]))
}
