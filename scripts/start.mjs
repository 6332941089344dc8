/*
 * Installs the packages, builds the app and serves the result with the preview server, then prints
 * its addresses and how to sign in.
 */
import { installPackages } from './setup.mjs'

installPackages()
/**
 * Imported only now, as Vite may not be installed before.
 */
const { build, preview } = await import('vite')
// Ignore .env, which may contain the address of a real gateway.
await build({ logLevel: 'warn', envDir: false })
const server = await preview({ preview: { host: process.env.HOST } })
const { local, network } = server.resolvedUrls
console.log(`
  岚栖云 is running with sample data:

    ${[...local, ...network].join('\n    ')}

  To sign in, enter the user name zhouqing and the password lanqi2026,
  or select 验证码登录 and enter the phone number 13800001024 and the code 246810.
  Press Ctrl+C to stop.
`)
