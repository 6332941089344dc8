import { recordOf } from '@/backend/response'

/**
 * Tracks which parts of a detail depend on pending responses. A detail is evaluated as a whole: reading data that
 * hasn't arrived sets this mark, and the part that is being created takes it. The screen hides what follows the first
 * such part.
 */
let hasReadMissing = false
/** True while the arguments of a request are evaluated. */
let isRequesting = false

/** Called when data is read that hasn't arrived. */
export function markPending() {
  if (isRequesting)
    throw new Error('This data has not loaded yet. Guard the request: `form.id && load(…)`.')
  hasReadMissing = true
}
/**
 * Starts a request. It is sent only once, so if it reads data that hasn't arrived, its arguments are wrong for good.
 * That is an error in the definition, and throws.
 */
export function startRequest<Made>(request: () => Made): Made {
  isRequesting = true
  try {
    return request()
  } finally {
    isRequesting = false
  }
}
export const hasPendingMark = () => hasReadMissing
/** Returns whether missing data has been read since the last call. */
export function takePendingMark() {
  const was = hasReadMissing
  hasReadMissing = false
  return was
}

/**
 * Sets the mark when something is read from the value, not when the value itself is read: definitions destructure
 * `form` and `history` before they create their first part.
 */
export function markOnRead<Value extends object>(make: () => Value): Value {
  const hadMark = takePendingMark()
  const value = make()
  const isMissing = takePendingMark()
  hasReadMissing = hadMark
  if (!isMissing) return value
  return new Proxy(value, {
    get(target, key, receiver) {
      if (Array.isArray(target) || !(key in target)) markPending()
      return Reflect.get(target, key, receiver) as unknown
    },
    ownKeys(target) {
      markPending()
      return Reflect.ownKeys(target)
    },
  })
}
/** Reads a whole record or list, to set the mark if it hasn't arrived. */
export const readAll = (value: unknown) => {
  if (recordOf(value)) Object.keys(value as object)
}
