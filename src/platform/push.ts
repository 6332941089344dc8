export interface PushMessage {
  title?: string
  content?: string
  payload?: unknown
}

/** The push service reaches phones only: in the browser there is no client id, and nothing arrives. */
export const push = {
  clientId: async () => '',
  /** A tap on a notice, also on one that `notify` has shown. */
  onClick(_run: (payload: unknown) => unknown) {},
  /** A message that arrives while the app runs. */
  onReceive(_run: (message: PushMessage) => unknown) {},
  notify(_message: PushMessage) {},
}
