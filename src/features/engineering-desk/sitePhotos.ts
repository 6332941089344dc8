/** On a site the network is weak, and a glove easily hits the small cross of a photo. */
export const onSite = { shrinks: true, question: '您确定要删除么?' }
