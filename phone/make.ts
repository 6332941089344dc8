/*
 * Builds the web app, puts it into an Android or iOS project and applies the app's own settings to
 * that. `make` checks the platform and the gateway first, so that a wrong setting fails before the
 * slow steps. Capacitor then creates or updates the project, `configureProject` edits its files
 * with the text functions for the platform, and the pictures are drawn last. Paths are relative to
 * the working directory, which must be the root of the repository.
 */
import { spawnSync } from 'node:child_process'
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { build, loadEnv } from 'vite'
import { appPackageName, versionInfo } from '../src/settings'
import * as android from './android'
import * as ios from './ios'
import { drawPictures } from './pictures'

/** Capacitor's CLI needs Node.js 22 or newer. With an older version, npx installs Node.js as a package. */
const isNodeRecent = Number(process.versions.node.split('.')[0]) >= 22
const cliCommand = ['-p', '@capacitor/cli@8', ...(isNodeRecent ? [] : ['-p', 'node@22']), 'cap']

function runCapacitor(...command: string[]) {
  // On Windows, npx is a command script, which can only be started through a shell.
  const { status } = spawnSync('npx', ['--yes', ...cliCommand, ...command], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  // The status is null if the command couldn't start or was killed, and that counts as a failure
  // too.
  if (status !== 0) throw new Error(`"cap ${command.join(' ')}" failed`)
}
function editFile(file: string, to: (text: string) => string) {
  const before = readFileSync(file, 'utf8')
  const after = to(before)
  // An unchanged file keeps its modification time, so build tools don't take it for new.
  if (after !== before) writeFileSync(file, after)
}

export interface Edition {
  version: string
  build: number
  /** The only host that allows unencrypted requests. */
  cleartextHost: string
}

/** Applies the app's settings to a generated project. Can be repeated after an update. */
export function configureProject(
  platform: 'android' | 'ios',
  { version, build: code, cleartextHost }: Edition,
) {
  if (platform === 'android') {
    const main = 'android/app/src/main'
    editFile(`${main}/AndroidManifest.xml`, android.manifest)
    // Replaces the whole generated class, so changes made by hand in the project are lost. The
    // folder follows from the package name: its dots become slashes.
    writeFileSync(
      `${main}/java/${appPackageName.replaceAll('.', '/')}/MainActivity.java`,
      android.activity,
    )
    writeFileSync(`${main}/res/xml/data_extraction_rules.xml`, android.extractionRules)
    writeFileSync(
      `${main}/res/xml/network_security_config.xml`,
      android.networkRules(cleartextHost),
    )
    editFile(`${main}/res/values/styles.xml`, android.styles)
    editFile('android/variables.gradle', android.variables)
    editFile('android/app/build.gradle', text => android.version(text, version, code))
    // The web view serves the app over HTTPS, and by default blocks its requests to an HTTP gateway.
    if (cleartextHost)
      editFile(`${main}/assets/capacitor.config.json`, text =>
        JSON.stringify({ ...JSON.parse(text), android: { allowMixedContent: true } }, null, 2),
      )
    const services = 'phone/google-services.json'
    if (existsSync(services)) copyFileSync(services, 'android/app/google-services.json')
    else editFile(`${main}/assets/capacitor.plugins.json`, android.withoutPush)
  } else {
    const app = 'ios/App/App'
    editFile(`${app}/Info.plist`, text => ios.info(text, cleartextHost))
    editFile(`${app}/AppDelegate.swift`, ios.delegate)
    editFile(`${app}/SceneDelegate.swift`, ios.scene)
    writeFileSync(`${app}/PrivacyInfo.xcprivacy`, ios.privacy)
    writeFileSync(`${app}/App.entitlements`, ios.entitlements)
    editFile('ios/App/App.xcodeproj/project.pbxproj', text => ios.project(text, version, code))
  }
}

/** Creates or updates a phone project with a new build of the app. */
export async function make(platform: string) {
  if (platform !== 'android' && platform !== 'ios')
    throw new Error('Specify the platform: npm run phone android, or npm run phone ios')
  const { VITE_GATEWAY: gateway = '' } = loadEnv('production', process.cwd())
  if (!/^https?:\/\/./.test(gateway))
    throw new Error(
      'Set the gateway in .env first, for example VITE_GATEWAY=https://gateway.example.com',
    )
  const { protocol, hostname } = new URL(gateway)
  // The build comes first because Capacitor copies its output into the project, both when adding
  // and when syncing.
  await build({ logLevel: 'warn' })
  if (!existsSync(platform)) runCapacitor('add', platform)
  else runCapacitor('sync', platform)
  // Has to follow Capacitor's command, which creates the files to edit and writes its
  // configuration and plugin list anew on each sync.
  configureProject(platform, {
    version: versionInfo.version,
    build: versionInfo.apkVersion,
    cleartextHost: protocol === 'http:' ? hostname : '',
  })
  await drawPictures(platform)
  console.log(
    `\n  The project is in ${platform}/. To open it: npx ${cliCommand.join(' ')} open ${platform}\n`,
  )
}
