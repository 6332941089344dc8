import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { sheetSvg } from '~/sandbox/documents'
import { listed, ok, pageOf, refuse } from '~/sandbox/responses'
import type { SuggestionRecord, SuggestionReply } from '../api'

const timeAgo = (minutesAgo = 0) =>
  dayjs().subtract(minutesAgo, 'minute').format('YYYY-MM-DD HH:mm:ss')
const writers = ['陈若溪', '林知远', '黄景行', '许以宁', '谢嘉树'].map((userName, i) => ({
  userId: 3001 + i,
  userName,
}))
const contents = [
  '审批列表里想按部门筛选，现在要一条条翻。',
  '工地信号弱的时候上传照片经常要重来一次。',
  '',
  '请问调休可以和年假连在一起申请吗？',
  '车辆申请提交后能不能看到司机的联系方式？',
  '食堂周末的开放时间在哪里可以查到？',
]

/** Creates a short tone as a WAV file. Players accept it as .mp3, because they check the content. */
function toneWav() {
  const rate = 8000
  const length = rate * 1.5
  const bytes = new DataView(new ArrayBuffer(44 + length))
  const write = (at: number, text: string) =>
    [...text].forEach((letter, i) => bytes.setUint8(at + i, letter.charCodeAt(0)))
  write(0, 'RIFF')
  bytes.setUint32(4, 36 + length, true)
  write(8, 'WAVEfmt ')
  bytes.setUint32(16, 16, true)
  bytes.setUint16(20, 1, true)
  bytes.setUint16(22, 1, true)
  bytes.setUint32(24, rate, true)
  bytes.setUint32(28, rate, true)
  bytes.setUint16(32, 1, true)
  bytes.setUint16(34, 8, true)
  write(36, 'data')
  bytes.setUint32(40, length, true)
  for (let i = 0; i < length; i++)
    bytes.setUint8(
      44 + i,
      128 + 40 * Math.sin((i / rate) * Math.PI * 2 * (300 + 80 * Math.sin(i / 900))),
    )
  return bytes.buffer
}

export default function suggestions({ app, world }: Sandbox) {
  const me = () => ({ userId: world.user.userId, userName: world.user.nickName })
  const all: { record: SuggestionRecord; replies: SuggestionReply[] }[] = []
  function addSuggestion(record: Partial<SuggestionRecord>, replies: SuggestionReply[] = []) {
    const id = 800 + all.length
    const writer = {
      userId: 0,
      userName: '',
      phone: null,
      type: 2,
      status: 0,
      complete: 0,
      createTime: timeAgo(),
    }
    const serialNum = `YJ${dayjs().format('YYYYMM')}${id}`
    all.unshift({
      record: { id, suggestionId: id + 5000, serialNum, ...writer, ...record },
      replies,
    })
  }
  for (let i = 27; i > 0; i--) {
    const writer = writers[i % writers.length]!
    const isClosed = i % 3 === 0
    addSuggestion(
      {
        ...writer,
        type: i % 3 ? 2 : 1,
        content: contents[i % contents.length],
        imageUrl: i % 6 === 2 ? ['/files/suggestions/现场.jpg', '/files/suggestions/语音.mp3'] : [],
        phone: i % 2 ? `1380000${3000 + i}` : null,
        createTime: timeAgo(i * 700),
        status: Number(isClosed),
        complete: Number(isClosed),
      },
      isClosed
        ? [{ ...me(), username: me().userName, content: '已转相关部门处理，谢谢反馈。' }]
        : [],
    )
  }
  app.get('/files/suggestions/:name', c =>
    c.req.param('name').endsWith('.mp3')
      ? c.body(toneWav(), 200, { 'Content-Type': 'audio/wav' })
      : c.body(sheetSvg('现场照片', '#f0932b'), 200, { 'Content-Type': 'image/svg+xml' }),
  )

  const findRecords = (query: Record<string, string>) =>
    all
      .map(({ record }) => record)
      .filter(
        ({ type, complete, content = '' }) =>
          (!query.type || String(type) === query.type) &&
          (!query.complete || String(complete) === query.complete) &&
          content.includes(query.content ?? ''),
      )
  app.get('/suggestion/api/box/list', c => {
    const rows = findRecords(c.req.query()).slice(0, 12)
    return listed(rows)
  })
  app.get('/suggestion/api/inbox/list', c => {
    const rows = findRecords(c.req.query()).filter((_, i) => i % 2)
    return listed(rows)
  })
  app.get('/suggestion/api/records/list', c =>
    ok(undefined, pageOf(findRecords(c.req.query()), c.req.query())),
  )

  const find = (id: unknown) => all.find(({ record }) => record.suggestionId === Number(id))
  app.get('/suggestion/api/records/see/:id', c => {
    const suggestion = find(c.req.param('id'))
    return suggestion
      ? ok(undefined, {
          suggestionRecord: suggestion.record,
          suggestionReplies: suggestion.replies,
        })
      : refuse('没有找到这条意见')
  })
  app.post('/suggestion/api/box', async c => {
    const { content, type, imageUrl } = await c.req.json()
    addSuggestion({ ...me(), content, type, imageUrl, phone: world.user.phonenumber })
    return ok()
  })
  for (const path of ['reply', 'replyAttachment'])
    app.post(`/suggestion/api/${path}`, async c => {
      const { suggestionId, content, fileUrl } = await c.req.json()
      const suggestion = find(suggestionId)
      if (!suggestion || suggestion.record.complete) return refuse('会话已结束')
      suggestion.replies.push({ userId: me().userId, username: me().userName, content, fileUrl })
      return ok()
    })
  app.post('/suggestion/api/box/finish', async c => {
    const { suggestionId, complete, status } = await c.req.json()
    const suggestion = find(suggestionId)
    if (!suggestion) return refuse('没有找到这条意见')
    Object.assign(suggestion.record, { complete, status })
    return ok()
  })
}
