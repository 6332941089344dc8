/** Functions to call at the end of the test. */
export const cleanups: (() => void)[] = []
/** Runs after each test. Call it between the cases of a test to start each from scratch. */
export function cleanUp() {
  for (const run of cleanups.splice(0)) run()
}
