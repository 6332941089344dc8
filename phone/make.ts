import { spawnSync } from 'node:child_process'
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { build, loadEnv } from 'vite'
import { versionInfo } from '../src/settings'
import * as android from './android'
import * as ios from './ios'
import { drawPictures } from './pictures'

/** The tool of the shell wants a newer Node.js than the app: where it is missing, it comes as a package. */
const isNew = Number(process.versions.node.split('.')[0]) >= 22
const tool = ['-p', '@capacitor/cli@8', ...(isNew ? [] : ['-p', 'node@22']), 'cap']

function shellTool(...command: string[]) {
  const { status } = spawnSync('npx', ['--yes', ...tool, ...command], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (status !== 0) throw new Error(`"cap ${command.join(' ')}" has failed`)
}
function change(file: string, to: (text: string) => string) {
  const before = readFileSync(file, 'utf8')
  const after = to(before)
  if (after !== before) writeFileSync(file, after)
}

export interface Edition {
  version: string
  build: number
  /** The only host that may be spoken to without encryption. */
  clearHost: string
}

export function settle(platform: 'android' | 'ios', { version, build: code, clearHost }: Edition) {
  if (platform === 'android') {
    const main = 'android/app/src/main'
    change(`${main}/AndroidManifest.xml`, android.manifest)
    writeFileSync(`${main}/res/xml/data_extraction_rules.xml`, android.extractionRules)
    writeFileSync(`${main}/res/xml/network_security_config.xml`, android.networkRules(clearHost))
    change(`${main}/res/values/styles.xml`, android.styles)
    change('android/variables.gradle', android.variables)
    change('android/app/build.gradle', text => android.version(text, version, code))
    // The app itself is a page with encryption, which asks nothing of one without.
    if (clearHost)
      change(`${main}/assets/capacitor.config.json`, text =>
        JSON.stringify({ ...JSON.parse(text), android: { allowMixedContent: true } }, null, 2),
      )
    const services = 'phone/google-services.json'
    if (existsSync(services)) copyFileSync(services, 'android/app/google-services.json')
    else change(`${main}/assets/capacitor.plugins.json`, android.withoutPush)
  } else {
    const app = 'ios/App/App'
    change(`${app}/Info.plist`, text => ios.info(text, clearHost))
    change(`${app}/AppDelegate.swift`, ios.delegate)
    change(`${app}/SceneDelegate.swift`, ios.scene)
    writeFileSync(`${app}/PrivacyInfo.xcprivacy`, ios.privacy)
    writeFileSync(`${app}/App.entitlements`, ios.entitlements)
    change('ios/App/App.xcodeproj/project.pbxproj', text => ios.project(text, version, code))
  }
}

/** Makes a phone project or brings it up to date, with the app as it stands now. */
export async function make(platform: string) {
  if (platform !== 'android' && platform !== 'ios')
    throw new Error('Say which one: npm run phone android, or npm run phone ios')
  const { VITE_GATEWAY: gateway = '' } = loadEnv('production', process.cwd())
  if (!/^https?:\/\/./.test(gateway))
    throw new Error(
      'Name the gateway in .env first, such as VITE_GATEWAY=https://gateway.example.com',
    )
  const { protocol, hostname } = new URL(gateway)
  await build({ logLevel: 'warn' })
  if (!existsSync(platform)) shellTool('add', platform)
  else shellTool('sync', platform)
  settle(platform, {
    version: versionInfo.version,
    build: versionInfo.apkVersion,
    clearHost: protocol === 'http:' ? hostname : '',
  })
  await drawPictures(platform)
  console.log(
    `\n  The project stands in ${platform}/. "npx ${tool.join(' ')} open ${platform}" opens it.\n`,
  )
}
