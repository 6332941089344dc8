import type { Sandbox } from '~/sandbox/app'
import { sampleDocument } from '~/sandbox/documents'
import { htmlPage, ok, refuse } from '~/sandbox/responses'

const editorPage = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<style>body{margin:0;padding:20px;font:16px/1.8 serif}h1{font-size:20px}ins{color:#d33}small{color:#888}</style>
<h1 id="heading">正文</h1><p id="text">正在核对权限…</p>
<script>
addEventListener('message', ({ data }) => {
  if (data.type !== 'open' || !data.token.token) return
  heading.textContent = decodeURIComponent(data.customArgs.assertUrl).replace(/^.*\\/|\\.\\w+$/g, '') + '（演示）'
  text.innerHTML = '第一条　各有关单位应于 <ins>十五</ins> 日内报送实施方案。<br><small></small>'
  text.querySelector('small').textContent =
    (data.trackRevisions ? '修订已开启' : '修订已关闭') + '，' + (data.customArgs.permission === 'read' ? '只读' : '可编辑')
})
</script>`

export default function viewers({ app }: Sandbox) {
  /** Generates a document for any name, such as `/files/documents/合同.pdf`. */
  app.get('/files/documents/:name', c => sampleDocument(c.req.param('name')) || c.notFound())
  app.get('/files/office-editor', c => c.html(editorPage))

  app.get('/dev-api/sw/swReceivingRecords/img_pdf/:id', c => {
    const id = Number(c.req.param('id'))
    // Every fifth attachment has no pictures.
    const pages = id % 5 === 0 ? 0 : 3
    return ok(
      Array.from({ length: pages }, (_, i) => ({
        url: `/files/documents/收文${id}第${i + 1}页.png`,
      })),
    )
  })

  app.get('/wx/api/wechat/formAntiFakeParam/getInfo/:uid', c => {
    const uid = c.req.param('uid')
    if (!/^[\w-]{6,}$/.test(uid)) return refuse('未查询到数据')
    return ok({
      applyUserId: 1024,
      tableName: '印章使用申请表',
      exportTime: '2026-11-03 16:20:05',
      uid,
      isApproval: true,
      approvalState: '审批通过',
      source: '综合办公系统',
      extParams: [
        { fieldName: '印章名称', fieldValue: '行政公章' },
        {
          fieldName: '用印文件',
          fieldValue: '',
          linkType: 2,
          link: `${new URL(c.req.url).origin}/files/form-view?id=1`,
        },
      ],
    })
  })
  app.get('/files/form-view', () =>
    htmlPage('印章使用申请表', '<p>用印文件：工程款支付说明。份数：2。</p>'),
  )

  app.get('/dev-api/formCenter/wps/weboffice/url', c =>
    ok({
      url: `${new URL(c.req.url).origin}/files/office-editor`,
      token: 'document-token',
      appId: 'lanqi-documents',
      fileType: c.req.query('fileType'),
    }),
  )
}
