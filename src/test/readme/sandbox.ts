import type { Sandbox } from '~/sandbox/app'
import { existing, idOf, ok, paged } from '~/sandbox/responses'

export default function tools({ app }: Sandbox) {
  const tools = [{ name: '电锤', count: '1' }]
  const loans = [
    { id: 1, reason: '安装支架', borrower: '周青', store: '一号仓库', tools, returned: 0 },
    { id: 2, reason: '场地放线', borrower: '林知远', store: '二号仓库', tools, returned: 1 },
  ]
  app.get('/tools/api/stores', () => ok([{ id: 1, name: '一号仓库' }]))
  app.get('/tools/api/loans', c => {
    const query = c.req.query()
    return paged(
      loans.filter(({ returned }) => String(returned) === query.returned),
      query,
    )
  })
  app.get('/tools/api/loans/:id', c =>
    ok(existing(loans.find(({ id }) => id === idOf(c.req.param('id'))))),
  )
  app.post('/tools/api/loans', () => ok())
}
