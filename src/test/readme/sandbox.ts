import { paged } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

export default function tools({ app }: Sandbox) {
  const all = [{ id: 1, title: '例会', projectId: 3 }]
  app.get('/gcgl/api/notes', c => paged(all, c.req.query()))
}
