/** How long a test waits for a condition. When all tests run at once, the first pages load slowly. */
export const waitOptions = { interval: 5, timeout: process.env.CI ? 15_000 : 3000 }
