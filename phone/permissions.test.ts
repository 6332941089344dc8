import { existsSync, readFileSync, readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { manifest, networkRules } from './android'
import { info, privacy } from './ios'
import { minSdk } from './permissions'

const read = (file: string) => (existsSync(file) ? readFileSync(file, 'utf8') : '')
const { dependencies } = JSON.parse(read('package.json')) as { dependencies: object }
/** The installed plugins, with their documentation and their Android manifests. */
const plugins = Object.keys(dependencies).flatMap(name => {
  const folder = `node_modules/${name}`
  if (!(JSON.parse(read(`${folder}/package.json`)) as { capacitor?: unknown }).capacitor) return []
  const documents = readdirSync(folder).filter(file => /\.md$/i.test(file) && !/change/i.test(file))
  const text = documents.map(file => read(`${folder}/${file}`)).join('\n')
  // The build merges what a plugin declares itself into the project.
  return [{ name, text, brings: read(`${folder}/android/src/main/AndroidManifest.xml`) }]
})
const emptyManifest =
  '<manifest>\n<application >\n<activity >\n</activity></application>\n</manifest>'
const emptyInfo = '<plist>\n<dict>\n</dict>\n</plist>'

test('the phone projects declare all permissions and privacy keys that the plugins require', () => {
  expect(plugins.length).toBeGreaterThan(10)
  const declared = manifest(emptyManifest) + info(emptyInfo) + privacy
  const missing = plugins.flatMap(({ name, text, brings }) => {
    const asked = text.match(
      /(?<=android\.permission\.)[A-Z_]+|NS\w+UsageDescription|NSPrivacyAccessedAPICategory\w+/g,
    )
    return [...new Set(asked)]
      .filter(each => !(declared + brings).includes(each))
      .map(each => `${name}: ${each}`)
  })
  expect(missing).toEqual([])
  const oldest = plugins.flatMap(({ text }) =>
    [...text.matchAll(/minSdkVersion = (\d+)/g)].map(([, version]) => Number(version)),
  )
  expect(Math.max(...oldest)).toBe(minSdk)
})

test('unencrypted requests are only allowed to a gateway configured with HTTP', () => {
  const rules = [networkRules(), info(emptyInfo)].join()
  expect(rules).not.toMatch(/cleartextTrafficPermitted="true"|NSAppTransportSecurity/)
  const open = info(emptyInfo, '10.1.2.3')
  expect(open).toContain('<key>10.1.2.3</key>')
  expect(networkRules('10.1.2.3')).toContain('>10.1.2.3</domain>')
  // An update removes an exception that is no longer needed.
  expect(info(open)).toBe(info(emptyInfo))
  expect(manifest(manifest(emptyManifest))).toBe(manifest(emptyManifest))
})
