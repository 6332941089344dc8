/** Like `String.replace`, but throws without a match: a new version of Capacitor may generate different projects. */
export function replaceOrThrow(text: string, pattern: RegExp, to: (found: string) => string) {
  if (text.search(pattern) < 0)
    throw new Error(
      `The generated project has no match for ${pattern}. Adapt phone/ to this version of Capacitor.`,
    )
  return text.replace(pattern, to)
}
