import { changed } from './changed'
import { declined, minSdk, needs } from './needs'

/** Gives a tag an attribute, in the place of the one it had. */
const withAttribute = (text: string, tag: string, [name, value]: [string, string]) =>
  changed(text, new RegExp(`<${tag}\\b[^>]*>`), found =>
    found
      .replace(new RegExp(`\\s+android:${name}="[^"]*"`), '')
      .replace(/\s+/, space => `${space}android:${name}="${value}"${space}`),
  )

/**
 * The push service hears of the phone when the app registers it, not by itself at the first start. Nor does the phone
 * start the app when it starts itself.
 */
const waiting = `        <meta-data android:name="firebase_messaging_auto_init_enabled" android:value="false" />
        <receiver android:name="com.capacitorjs.plugins.localnotifications.LocalNotificationRestoreReceiver" tools:node="remove" />
`

const permission = (name: string, more: string | number = '') =>
  `    <uses-permission android:name="android.permission.${name}" ${more && `${more} `}/>`

export function manifest(text: string) {
  const permissions = needs
    .filter(({ android }) => android)
    .flatMap(({ reason, android, until }) => [
      `    <!-- ${reason} -->`,
      ...android!.map(name => permission(name, until && `android:maxSdkVersion="${until}"`)),
    ])
  const lines = [
    permission('INTERNET'),
    ...permissions,
    ...declined.map(name => permission(name, 'tools:node="remove"')),
    // A device without one of these can still be used for all the rest.
    ...['camera', 'location.gps', 'microphone'].map(
      name =>
        `    <uses-feature android:name="android.hardware.${name}" android:required="false" />`,
    ),
  ]
  const attributes: [tag: string, attribute: [string, string]][] = [
    ['application', ['allowBackup', 'false']],
    ['application', ['fullBackupContent', 'false']],
    ['application', ['dataExtractionRules', '@xml/data_extraction_rules']],
    ['application', ['networkSecurityConfig', '@xml/network_security_config']],
    ['activity', ['screenOrientation', 'portrait']],
  ]
  return attributes
    .reduce((all, [tag, attribute]) => withAttribute(all, tag, attribute), text)
    .replace(/<manifest\b(?!.*xmlns:tools)/, '$& xmlns:tools="http://schemas.android.com/tools"')
    .replace(waiting, '')
    .replace(/ *<\/application>/, end => waiting + end)
    .replace(/\n\s*<!-- Permissions -->[\s\S]*(?=\n<\/manifest>)/, '')
    .replace('\n</manifest>', `\n    <!-- Permissions -->\n${lines.join('\n')}\n</manifest>`)
}

/** Keeps what the app has stored out of backups, and out of the move to a new phone. */
export const extractionRules = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
${['cloud-backup', 'device-transfer']
  .map(way => {
    const domains = ['root', 'file', 'database', 'sharedpref', 'external']
    const lines = domains.map(domain => `        <exclude domain="${domain}" path="." />\n`)
    return `    <${way}>\n${lines.join('')}    </${way}>`
  })
  .join('\n')}
</data-extraction-rules>
`

/** `clearHost` is the one host that may be spoken to without encryption. */
export const networkRules = (clearHost = '') => `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
    <base-config cleartextTrafficPermitted="false" />${
      clearHost &&
      `
    <domain-config cleartextTrafficPermitted="true">
        <domain includeSubdomains="false">${clearHost}</domain>
    </domain-config>`
    }
</network-security-config>
`

/** The app is light on a dark phone too, and so is what the phone draws around it. */
export const styles = (text: string) =>
  text
    .replace('AppCompat.DayNight', 'AppCompat.Light')
    .replace(/(\n *<item name=")windowSplashScreenBackground.*/, '')
    .replace(
      /(\n *<item name=")android:background">@drawable\/splash.*/,
      '$&$1windowSplashScreenBackground">@android:color/white</item>',
    )

/** Without its `google-services.json` the push service ends the app at every start. */
export const withoutPush = (plugins: string) =>
  JSON.stringify(
    (JSON.parse(plugins) as { pkg: string }[]).filter(({ pkg }) => !pkg.includes('push')),
    null,
    2,
  )

export const variables = (text: string) =>
  changed(text, /minSdkVersion = \d+/, () => `minSdkVersion = ${minSdk}`)

export const version = (text: string, name: string, code: number) =>
  text
    .replace(/versionCode \d+/, `versionCode ${code}`)
    .replace(/versionName "[^"]*"/, `versionName "${name}"`)
