export interface PushMessage {
  title?: string
  content?: string
  payload?: unknown
}

/** Push messages. In a browser there are none: these functions do nothing until `native.ts` replaces them. */
export const push = {
  clientId: async () => '',
  /** Registers a listener for taps on notifications, including those shown by `notify`. */
  onClick(_run: (payload: unknown) => unknown) {},
  /** Registers a listener for messages that arrive while the app is in the foreground. */
  onReceive(_run: (message: PushMessage) => unknown) {},
  /** Shows a system notification. */
  notify(_message: PushMessage) {},
}
