import { readFileSync, readdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { chromium } from 'playwright-core'
// @ts-expect-error it is plain JavaScript, as it runs before any package is installed
import { findBrowser } from '../scripts/browser.mjs'

const logo = readFileSync('src/features/sign-in/logo.svg', 'utf8')
/** Extends the logo's background to the whole image, as the system crops icons to its own shape. */
const filled = (size: string) =>
  `<div style="background: linear-gradient(#7f9dff, #4a6cf0)">${logo
    .replace(/<rect[^>]*>/, '')
    .replace('<svg', `<svg style="width: ${size}"`)}</div>`
/** Looks like `.launch` in theme.css, which replaces it when the web view has loaded. */
const launch = `<div style="background: linear-gradient(#e9eeff, #fff 60%); color: #23262f">
  ${logo.replace('<svg', '<svg style="width: 18vmin"')}<b>岚栖云</b></div>`

const pictures: [file: RegExp, content: string][] = [
  [/^ic_launcher_foreground\.png$/, filled('66vmin')],
  [/^ic_launcher_round\.png$/, filled('100vmin').replace('style="', 'style="border-radius: 50%; ')],
  [/^ic_launcher\.png$/, `<div>${logo.replace('<svg', '<svg style="width: 100vmin"')}</div>`],
  [/^AppIcon.*\.png$/, filled('100vmin')],
  [/^splash.*\.png$/, launch],
]

/** Draws the icons and launch images of a project, each in the size of the existing file. */
export async function drawPictures(folder: string) {
  const files = (readdirSync(folder, { recursive: true }) as string[]).flatMap(file => {
    const [, content] = pictures.find(([name]) => name.test(file.split(/[\\/]/).at(-1)!)) ?? []
    return content && !/(build|public)[\\/]/.test(file)
      ? [{ path: join(folder, file), content }]
      : []
  })
  const browser = await chromium.launch({ executablePath: findBrowser() })
  const page = await browser.newPage()
  for (const { path, content } of files) {
    const header = readFileSync(path)
    await page.setViewportSize({ width: header.readUInt32BE(16), height: header.readUInt32BE(20) })
    await page.setContent(`<style>
      body { margin: 0 }
      div { display: flex; flex-direction: column; align-items: center; justify-content: center; height: 100vh }
      b { margin-top: 4vmin; font: 500 5vmin sans-serif; letter-spacing: 1vmin; text-indent: 1vmin }
    </style>${content}`)
    writeFileSync(path, await page.screenshot({ omitBackground: path.includes('ic_launcher') }))
  }
  await browser.close()
  return files.length
}
