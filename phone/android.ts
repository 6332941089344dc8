import { appPackageName } from '../src/settings'
import { removedPermissions, minSdk, appPermissions } from './permissions'
import { replaceOrThrow } from './replaceOrThrow'

/** Sets an attribute of a tag, replacing an existing one. */
const withAttribute = (text: string, tag: string, [name, value]: [string, string]) =>
  replaceOrThrow(text, new RegExp(`<${tag}\\b[^>]*>`), found =>
    found
      .replace(new RegExp(`\\s+android:${name}="[^"]*"`), '')
      .replace(/\s+/, space => `${space}android:${name}="${value}"${space}`),
  )

/** Keeps the push service from registering the device before the app does, and the app from starting after a reboot. */
const noAutoStart = `        <meta-data android:name="firebase_messaging_auto_init_enabled" android:value="false" />
        <receiver android:name="com.capacitorjs.plugins.localnotifications.LocalNotificationRestoreReceiver" tools:node="remove" />
`

const permission = (name: string, more: string | number = '') =>
  `    <uses-permission android:name="android.permission.${name}" ${more && `${more} `}/>`

/** Adds the permissions and settings to AndroidManifest.xml. */
export function manifest(text: string) {
  const permissions = appPermissions
    .filter(({ android }) => android)
    .flatMap(({ reason, android, until }) => [
      `    <!-- ${reason} -->`,
      ...android!.map(name => permission(name, until && `android:maxSdkVersion="${until}"`)),
    ])
  const lines = [
    permission('INTERNET'),
    ...permissions,
    ...removedPermissions.map(name => permission(name, 'tools:node="remove"')),
    // Optional, so that devices without them can install the app too.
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
    .replace(noAutoStart, '')
    .replace(/ *<\/application>/, end => noAutoStart + end)
    .replace(/\n\s*<!-- Permissions -->[\s\S]*(?=\n<\/manifest>)/, '')
    .replace('\n</manifest>', `\n    <!-- Permissions -->\n${lines.join('\n')}\n</manifest>`)
}

/**
 * Isolates web pages among the files of the device. The shell serves these files from the app's own origin, so a page in
 * an iframe could otherwise open a downloaded one, which has access to the app and its plugins.
 */
export const activity = `package ${appPackageName};

import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import com.getcapacitor.BridgeActivity;
import com.getcapacitor.BridgeWebViewClient;

public class MainActivity extends BridgeActivity {

    @Override
    protected void load() {
        super.load();
        bridge.setWebViewClient(
            new BridgeWebViewClient(bridge) {
                @Override
                public WebResourceResponse shouldInterceptRequest(WebView view, WebResourceRequest request) {
                    WebResourceResponse response = super.shouldInterceptRequest(view, request);
                    String path = request.getUrl().getPath();
                    // After a live update, "..%2F" also leads to files outside the app.
                    if (response != null && (path.startsWith("/_capacitor_") || path.contains("/../")))
                        response.getResponseHeaders().put("Content-Security-Policy", "sandbox");
                    return response;
                }
            }
        );
    }
}
`

/** Excludes the app's data from backups and from the transfer to a new phone. */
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

/** Allows unencrypted requests only to `cleartextHost`. */
export const networkRules = (cleartextHost = '') => `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
    <base-config cleartextTrafficPermitted="false" />${
      cleartextHost &&
      `
    <domain-config cleartextTrafficPermitted="true">
        <domain includeSubdomains="false">${cleartextHost}</domain>
    </domain-config>`
    }
</network-security-config>
`

/** The app has no dark mode, so the system bars and the launch screen stay light too. */
export const styles = (text: string) =>
  text
    .replace('AppCompat.DayNight', 'AppCompat.Light')
    .replace(/(\n *<item name=")windowSplashScreenBackground.*/, '')
    .replace(
      /(\n *<item name=")android:background">@drawable\/splash.*/,
      '$&$1windowSplashScreenBackground">@android:color/white</item>',
    )

/** Removes the push plugin, which crashes the app at the start if there is no `google-services.json`. */
export const withoutPush = (plugins: string) =>
  JSON.stringify(
    (JSON.parse(plugins) as { pkg: string }[]).filter(({ pkg }) => !pkg.includes('push')),
    null,
    2,
  )

export const variables = (text: string) =>
  replaceOrThrow(text, /minSdkVersion = \d+/, () => `minSdkVersion = ${minSdk}`)

export const version = (text: string, name: string, code: number) =>
  text
    .replace(/versionCode \d+/, `versionCode ${code}`)
    .replace(/versionName "[^"]*"/, `versionName "${name}"`)
