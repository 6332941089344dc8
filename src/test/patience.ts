/**
 * How long a test waits for what never comes. With all tests at once, or on a busy machine, the first pages take their
 * time.
 */
export const patience = { interval: 5, timeout: process.env.CI ? 15_000 : 3000 }
