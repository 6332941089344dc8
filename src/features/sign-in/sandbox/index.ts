import type { Sandbox } from '~/sandbox/app'
import { htmlPage, ok, refuse } from '~/sandbox/responses'

/** A GIF of one pixel, as the app doesn't show the captcha. */
const picture = 'R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw=='
const textMessage = '246810'

interface Form {
  username?: string
  password?: string
  phoneAuthCode?: string
}

export default function signIn({ app, world }: Sandbox) {
  app.get('/dev-api/code', () => ok(undefined, { img: picture, uuid: crypto.randomUUID() }))
  app.get('/dev-api/auth/getPhoneAuthCode', c =>
    c.req.query('phoneNumber')?.trim() === world.user.phonenumber ? ok() : refuse('该手机号未注册'),
  )
  app.post('/dev-api/auth/login', async c => {
    const form: Form = await c.req.json()
    const { userName, password, phonenumber } = world.user
    const isRight =
      c.req.header('login-style') === 'phoneAuthCode'
        ? form.username === phonenumber && form.phoneAuthCode === textMessage
        : form.username === userName && form.password === password
    return isRight
      ? ok({ access_token: crypto.randomUUID(), expires_in: 720 })
      : refuse('用户不存在/密码错误')
  })
  app.get('/dev-api/auth/logout', () => ok())
  app.get('/wx/api/wechat/qrLogin', () => ok())
  app.get('/dev-api/system/user/getInfo', () => {
    const { password: _, ...user } = world.user
    return ok(undefined, { user, roles: world.roles, permissions: world.permissions })
  })
  app.delete('/dev-api/system/user/logout/:phone', c =>
    c.req.param('phone') === world.user.phonenumber ? ok() : refuse('手机号与当前账号不符'),
  )

  app.post('/push-service/api/app_user/bind_user', () => ok())
  app.post('/gcgl/api/pmProjectNoticeUserPhone/bindUserAndPhone', () => ok())
  app.post('/gcgl/api/pmProjectNotice/sendNotice', () => ok())

  app.get('/assets/lq-app-update/app.json', c => {
    const folder = new URL('/assets/lq-app-update/', c.req.url).href
    const version = { version: '1.0.174', apkVersion: 5, wgtVersion: 174 }
    return c.json({ ...version, apkUrl: `${folder}lanqi.apk`, wgtUrl: `${folder}lanqi.wgt` })
  })
  app.get('/assets/qx.html', () => agreement('服务协议', service))
  app.get('/assets/ys.html', () => agreement('隐私政策', privacy))
}

const service = {
  服务内容: '岚栖云供岚栖集团及其所属公司的员工办公使用，包括审批、填报、巡查、数据查询等功能。',
  账号使用: '账号由所在单位开通，仅限本人使用。请妥善保管密码，离职或调岗后由单位停用或调整权限。',
  使用规范: '请如实填报，不得上传与工作无关的内容，不得将内部资料提供给无关人员。',
  服务变更: '系统维护或升级可能造成短时中断，重要变更会在应用内通知。',
}
const privacy = {
  我们收集的信息:
    '账号、姓名、部门、手机号，以及设备标识和操作日志，用于登录、消息推送和优化应用性能。',
  设备权限:
    '相机用于扫码和拍照上传，位置用于考勤和现场检查，麦克风用于语音意见。仅在使用相应功能时申请，拒绝后其他功能不受影响。',
  信息的保存: '信息保存在集团的服务器上，不会提供给第三方，法律法规另有规定的除外。',
  你的权利: '你可以在“我的”中查看个人信息，或注销账号。注销后将删除与账号有关的个人信息。',
}
const agreement = (title: string, chapters: Record<string, string>) =>
  htmlPage(
    title,
    Object.entries(chapters)
      .map(([heading, text], i) => `<h3>${i + 1}. ${heading}</h3><p>${text}</p>`)
      .join(''),
  )
