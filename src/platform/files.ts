/**
 * Lets the user choose files of any kind. Gives none when they don't. The native shell's web view opens the phone's
 * own chooser for it.
 */
export function pickFiles({ accept = '', multiple = false, capture = false } = {}) {
  return new Promise<File[]>(resolve => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept, multiple, hidden: true })
    if (capture) input.capture = 'environment'
    const end = () => {
      resolve([...(input.files ?? [])])
      input.remove()
    }
    input.addEventListener('change', end)
    input.addEventListener('cancel', end)
    // Some browsers report nothing for an input that stands nowhere.
    document.body.append(input)
    input.click()
  })
}
