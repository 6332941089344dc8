import { installPackages } from './setup.mjs'

installPackages()
const { build, preview } = await import('vite')
// The settings name the group's real gateway; here the stand-in answers.
await build({ logLevel: 'warn', envDir: false })
const server = await preview({
  preview: { port: Number(process.env.PORT) || 4500, host: process.env.HOST },
})
console.log(`
  岚栖云 runs, with a stand-in for the group's back-ends, at

    ${server.resolvedUrls.local[0]}

  Account 用户名 zhouqing, password 密码 lanqi2026
  or 验证码登录 with 13800001024 and the code 246810. Ctrl+C ends it.
`)
