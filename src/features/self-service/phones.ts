/** The number with which each user has ordered last. It is personal, so it stays off the device's storage. */
export const phones = new Map<string | number, string>()
