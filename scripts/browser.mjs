/*
 * Finds an installed Chromium-based browser by testing candidate paths in order and returning the
 * first that can be executed, or undefined if there is none.
 */
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'microsoft-edge',
  'chrome.exe',
  'msedge.exe',
]
const places = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge',
  ...[process.env.PROGRAMFILES, process.env['PROGRAMFILES(X86)'], process.env.LOCALAPPDATA]
    .filter(Boolean)
    .flatMap(folder => [
      join(folder, 'Google/Chrome/Application/chrome.exe'),
      join(folder, 'Microsoft/Edge/Application/msedge.exe'),
    ]),
]
/**
 * accessSync reports a missing or non-executable file by throwing, which becomes false here.
 */
const runs = file => {
  try {
    accessSync(file, constants.X_OK)
    return true
  } catch {
    return false
  }
}
/** Returns the path of a Chromium-based browser: from CHROME_PATH, the PATH, or the usual folders. */
export function findBrowser() {
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap(folder => names.map(name => join(folder, name)))
  // The order sets the priority. An unset CHROME_PATH is filtered out, and one that can't be
  // executed falls through to the PATH and then the usual folders.
  return [process.env.CHROME_PATH, ...onPath, ...places].filter(Boolean).find(runs)
}
