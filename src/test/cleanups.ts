/** What is to be undone when a test has ended. */
export const cleanups: (() => void)[] = []
