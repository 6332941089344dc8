/*
 * Turns the text of a generated iOS project into that of the app, without touching the disk: each
 * function takes the content of a file and returns the new one. Property lists are built from
 * plain values by `toXml`, while Swift and Xcode files are changed at known places. Results can be
 * passed in again: entries are replaced, and inserted code is recognized by a marker. The Swift
 * parts depend on each other, as the scene's code uses the `FirstTap` class that `delegate` adds.
 */
import { appleReasons, appPermissions } from './permissions'
import { replaceOrThrow } from './replaceOrThrow'

type Value = string | boolean | Value[] | { [key: string]: Value }

/**
 * Works recursively. `indent` is that of the line on which the value starts, and the closing tag
 * gets it too; the caller writes it before the opening tag. With one tab, `['a']` becomes
 * `<array>`, a line with two tabs and `<string>a</string>`, then one tab and `</array>`. Strings
 * are inserted as they are, so they must already be valid XML text.
 */
function toXml(value: Value, indent = '\t'): string {
  const inner = `${indent}\t`
  if (typeof value === 'boolean') return `<${value}/>`
  if (typeof value === 'string') return `<string>${value}</string>`
  if (Array.isArray(value))
    return `<array>\n${value.map(each => `${inner}${toXml(each, inner)}\n`).join('')}${indent}</array>`
  const entries = Object.entries(value).map(
    ([key, each]) => `${inner}<key>${key}</key>\n${inner}${toXml(each, inner)}\n`,
  )
  return `<dict>\n${entries.join('')}${indent}</dict>`
}

/** Sets a top-level entry, replacing an existing one. `undefined` removes it. */
function withEntry(text: string, [key, value]: [string, Value | undefined]) {
  // Matches a key with exactly one tab and its value, which is a boolean tag, an element on one
  // line, or a longer one up to the closing tag that again has one tab. Nested elements are
  // indented further, so their closing tags don't end the match early.
  const old = new RegExp(
    `\\t<key>${key}</key>\\n\\t<(?:(?:true|false)/|(\\w+)>(?:.*|[\\s\\S]*?\\n\\t)</\\1)>\\n`,
  )
  const without = text.replace(old, '')
  if (value === undefined) return without
  const entry = `\t<key>${key}</key>\n\t${toXml(value)}\n`
  // Only the outermost `</dict>` is directly followed by `</plist>`, so the entry can't land in a
  // nested one. The function as replacement keeps a `$` in the value from being read as a pattern.
  return without.replace(/<\/dict>\n<\/plist>/, end => entry + end)
}

/** Adds the permissions and settings to Info.plist. */
export function info(text: string, cleartextHost = '') {
  const sides = ['Portrait', 'LandscapeLeft', 'LandscapeRight'].map(
    side => `UIInterfaceOrientation${side}`,
  )
  // Unused without a host. The entry is then `undefined`, which removes an exception left by an
  // earlier build with an HTTP gateway.
  const exception = { [cleartextHost]: { NSExceptionAllowsInsecureHTTPLoads: true } }
  const entries: [string, Value | undefined][] = [
    ['CFBundleDevelopmentRegion', 'zh-Hans'],
    // The app locks the orientation itself: portrait, except for tables and signatures.
    ['UISupportedInterfaceOrientations', sides],
    ['UISupportedInterfaceOrientations~ipad', sides],
    ['UIRequiresFullScreen', true],
    // The app has no dark mode, so the keyboard and system dialogs stay light too.
    ['UIUserInterfaceStyle', 'Light'],
    ['ITSAppUsesNonExemptEncryption', false],
    ['NSAppTransportSecurity', cleartextHost ? { NSExceptionDomains: exception } : undefined],
    ...appPermissions.flatMap(({ reason, ios = [] }) =>
      ios.map((key): [string, Value] => [key, reason]),
    ),
  ]
  // Each entry is taken out and added at the end in the same order, so a second run gives the same
  // text. If two permissions share a key, the later reason wins.
  return entries.reduce(withEntry, text)
}

const plist = (value: Value) => `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
${toXml(value, '')}
</plist>
`
/** The privacy manifest that Apple requires. */
export const privacy = plist({
  NSPrivacyTracking: false,
  NSPrivacyAccessedAPITypes: Object.entries(appleReasons).map(([type, reason]) => ({
    NSPrivacyAccessedAPIType: type,
    NSPrivacyAccessedAPITypeReasons: [reason],
  })),
})
/** For development builds. Xcode replaces it with "production" when it exports the app for the App Store. */
export const entitlements = plist({ 'aps-environment': 'development' })

/**
 * Passes push registrations to the shell and excludes the app's data from backups. Also keeps the notification whose
 * tap has launched the app: iOS reports it at launch, before the shell is ready to receive it.
 */
export function delegate(text: string) {
  // Keeps a second run from inserting the code twice. It also means that changes to the Swift code
  // below don't reach a project that already has it.
  if (text.includes('isExcludedFromBackup')) return text
  const tap = `import UserNotifications

final class FirstTap: NSObject, UNUserNotificationCenterDelegate {
    static let shared = FirstTap()
    var response: UNNotificationResponse?

    func userNotificationCenter(_ center: UNUserNotificationCenter, didReceive response: UNNotificationResponse, withCompletionHandler completionHandler: @escaping () -> Void) {
        self.response = response
        completionHandler()
    }
}
`
  // Begins inside the launch method and brings its own `return true` and closing brace, because
  // the replacement below removes the old ones. The folder is created first, as the backup flag
  // can only be set on one that exists. The notification delegate has to be in place before the
  // launch ends, or iOS doesn't report the tap to it.
  const start = `        var storage = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
            .appendingPathComponent("WebKit", isDirectory: true)
        try? FileManager.default.createDirectory(at: storage, withIntermediateDirectories: true)
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? storage.setResourceValues(values)
        UNUserNotificationCenter.current().delegate = FirstTap.shared
        return true
    }

    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
`
  const withStart = replaceOrThrow(
    text,
    /( {8}\/\/ Override point.*\n)? {8}return true\n {4}\}\n/,
    () => start,
  )
  return replaceOrThrow(withStart, /import Capacitor\n/, found => found + tap)
}

/** Restricts the native bridge to the main frame. Otherwise pages in an iframe could call the plugins too. */
export function scene(text: string) {
  if (text.includes('MainFrameOnly')) return text
  // The old handler must be removed before the new one is added, because WebKit raises an
  // exception for a second handler with the same name. The new one passes on messages of the main
  // frame only. A kept tap is cleared before it is handed to the shell, so it is delivered once.
  const guard = `
final class MainFrameOnly: NSObject, WKScriptMessageHandler {
    private let next: WKScriptMessageHandler
    init(_ next: WKScriptMessageHandler) { self.next = next }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame { next.userContentController(controller, didReceive: message) }
    }
}

final class AppViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        guard let shell = webView?.navigationDelegate as? WKScriptMessageHandler,
              let controller = webView?.configuration.userContentController else { fatalError("The shell has changed") }
        controller.removeScriptMessageHandler(forName: "bridge")
        controller.add(MainFrameOnly(shell), name: "bridge")
        if let tap = FirstTap.shared.response {
            FirstTap.shared.response = nil
            bridge?.notificationRouter.userNotificationCenter(.current(), didReceive: tap) {}
        }
    }
}
`
  const withController = replaceOrThrow(
    text,
    /CAPBridgeViewController\(\)/,
    () => 'AppViewController()',
  )
  // The tap can arrive with the scene's options or through `FirstTap`, and the first has priority.
  // The line goes before the window is created, because the view controller reads the tap when it
  // loads.
  const withLaunchTap = replaceOrThrow(
    withController,
    / {8}window = /,
    found =>
      `        FirstTap.shared.response = connectionOptions.notificationResponse ?? FirstTap.shared.response\n${found}`,
  )
  return replaceOrThrow(
    withLaunchTap,
    /import Capacitor\n/,
    found => `${found}import WebKit\n${guard}`,
  )
}

/** Sets the version, and adds the privacy manifest and the entitlement for push messages. */
export function project(text: string, version: string, build: number) {
  // Xcode identifies objects by 24 hexadecimal digits. These are fixed rather than random, so that
  // the next run finds the file and adds nothing twice; the version numbers are updated before
  // that check.
  const [file, use] = ['A1C0DE000000000000000001', 'A1C0DE000000000000000002']
  const name = 'PrivacyInfo.xcprivacy'
  const versioned = text
    .replace(/MARKETING_VERSION = [^;]*;/g, `MARKETING_VERSION = ${version};`)
    .replace(/CURRENT_PROJECT_VERSION = [^;]*;/g, `CURRENT_PROJECT_VERSION = ${build};`)
  if (versioned.includes(file)) return versioned
  // Each line goes behind what its anchor matches. A lookahead matches an empty string, so there
  // the line lands just before the found text; the other anchors end after an opening parenthesis,
  // so it becomes the first item of the list. The `g` flag adds the entitlements to every build
  // configuration with a bundle identifier.
  const insertions: [anchor: RegExp, line: string][] = [
    [
      /(?=\/\* End PBXBuildFile section)/,
      `\t\t${use} /* ${name} in Resources */ = {isa = PBXBuildFile; fileRef = ${file} /* ${name} */; };\n`,
    ],
    [
      /(?=\/\* End PBXFileReference section)/,
      `\t\t${file} /* ${name} */ = {isa = PBXFileReference; lastKnownFileType = text.xml; path = ${name}; sourceTree = "<group>"; };\n`,
    ],
    [
      /\/\* App \*\/ = \{\n\s*isa = PBXGroup;\n\s*children = \(\n/,
      `\t\t\t\t${file} /* ${name} */,\n`,
    ],
    [
      /isa = PBXResourcesBuildPhase;[\s\S]*?files = \(\n/,
      `\t\t\t\t${use} /* ${name} in Resources */,\n`,
    ],
    [
      /(?=\t{4}PRODUCT_BUNDLE_IDENTIFIER = )/g,
      '\t\t\t\tCODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n',
    ],
  ]
  return insertions.reduce(
    (all, [anchor, line]) => replaceOrThrow(all, anchor, found => found + line),
    versioned,
  )
}
