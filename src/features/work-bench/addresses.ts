const bench = '/pages/home/workBench'
const tasks = `${bench}/pending/page`

export const allTools = `${bench}/allTools`
export const taskEditor = `${tasks}/pendingDetail/pendingDetail`
export const taskLists = `${tasks}/pendingList/pendingList`
export const ownShare = `${tasks}/pendingUserDetail/pendingUserDetail`
export const staffPicker = `${tasks}/pickUserPage/pickUserPage`
export const todo = '/pages/home/homeAgency/index_copy'
