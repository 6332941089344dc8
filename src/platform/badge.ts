/** The number on the app's icon. */
export const badge = {
  set: (count: number) => void navigator.setAppBadge?.(count).catch(() => {}),
}
