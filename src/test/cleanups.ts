/** What is to be undone when a test has ended. */
export const cleanups: (() => void)[] = []
/** Also for a test that goes through several cases, each from the start. */
export function cleanUp() {
  for (const run of cleanups.splice(0)) run()
}
