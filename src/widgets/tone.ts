type Tone = 'waits' | 'agreed' | 'refused' | ''

/** Returns the meaning of a state, which decides its colour. Back-ends use different texts for the same state. */
export function toneOf(state: string): Tone {
  if (/拒绝|驳回|未通过|不通过|不同意|退回|不合格|停工|离线/.test(state)) return 'refused'
  if (/待|中$|未/.test(state)) return 'waits'
  if (/通过|同意|已审|完成|办结|合格|在线/.test(state)) return 'agreed'
  return ''
}
