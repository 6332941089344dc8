/** The phone number of each user's last order. Kept in memory only, as it is personal data. */
export const lastPhoneNumbers = new Map<string | number, string>()
