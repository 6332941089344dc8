/** Opens the system's file chooser, in the native shell too. Resolves to an empty list when the user cancels. */
export function pickFiles({ accept = '', multiple = false, capture = false } = {}) {
  return new Promise<File[]>(resolve => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept, multiple, hidden: true })
    if (capture) input.capture = 'environment'
    const finish = () => {
      resolve([...(input.files ?? [])])
      input.remove()
    }
    input.addEventListener('change', finish)
    input.addEventListener('cancel', finish)
    // Some browsers fire no events on an input outside the document.
    document.body.append(input)
    input.click()
  })
}
