import { recordOf } from '@/backend/wire'

/**
 * A detail is drawn in one go while answers are still on their way. Whatever reads one that is missing marks it here,
 * and the part that is being made takes the mark: so the screen knows below which part nothing must be shown yet.
 */
let isMarked = false
let isAsking = false

export function markMissing() {
  if (isAsking)
    throw new Error('A request reads an answer that is still missing. Write `form.id && ask(…)`.')
  isMarked = true
}
/**
 * A request is made only once. What it takes from an answer must be there by then, or the wrong thing is asked for: that
 * is a fault of the definition, and stays loud.
 */
export function complete<Made>(request: () => Made): Made {
  isAsking = true
  try {
    return request()
  } finally {
    isAsking = false
  }
}
export const isWaiting = () => isMarked
export function takeMark() {
  const was = isMarked
  isMarked = false
  return was
}

/**
 * A definition takes the form and the history out of the application before it makes its first part: that must leave no
 * mark. It is left when something is read that has not arrived.
 */
export function whenRead<Value extends object>(make: () => Value): Value {
  const earlier = takeMark()
  const value = make()
  const isMissing = takeMark()
  if (earlier) markMissing()
  if (!isMissing) return value
  return new Proxy(value, {
    get(target, key, receiver) {
      if (Array.isArray(target) || !(key in target)) markMissing()
      return Reflect.get(target, key, receiver) as unknown
    },
    ownKeys(target) {
      markMissing()
      return Reflect.ownKeys(target)
    },
  })
}
/** Reads a record or a list as whoever shows all of it would. */
export const readAll = (value: unknown) => void (recordOf(value) && Object.keys(value as object))
