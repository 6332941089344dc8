import { defineStore } from 'pinia'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { onSignedOut } from '@/backend/user'
import { isOk, listOf } from '@/backend/wire'
import { badge } from '@/platform/badge'
import { sum } from '@/platform/figures'
import { onBackHome, removeBadge, setBadge, useTabs } from '@/screens/tabs'
import { getMessageKinds, getTodoKinds, getExtraKinds, type TodoTypeItem } from './api'

async function kindsOf(request: Promise<ApiResponse<TodoTypeItem[]>>) {
  const { code, msg, data } = await request
  if (!isOk({ code })) throw new RequestFailure(msg ?? '')
  return listOf<TodoTypeItem>(data)
}

/** An answer counts unless that of a later call is there already. */
function inOrder() {
  let calls = 0
  let newest = 0
  return () => {
    const mine = ++calls
    return () => mine > newest && Boolean((newest = mine))
  }
}
const callTodo = inOrder()
const callExtra = inOrder()
const callMessages = inOrder()

/** How many things wait for the user: the to-do tab's badge and that of the app's icon are the sum of all three lists. */
export const useTodo = defineStore('todo', {
  state: () => ({
    todoKinds: [] as TodoTypeItem[],
    /** Kinds of the park and the offices. They count in the badges only. */
    extraKinds: [] as TodoTypeItem[],
    messageKinds: [] as TodoTypeItem[],
  }),
  getters: {
    todoCount: ({ todoKinds }) => sum(todoKinds, 'count'),
    messageCount: ({ messageKinds }) => sum(messageKinds, 'count'),
    count: ({ todoKinds, extraKinds, messageKinds }) =>
      sum([...todoKinds, ...extraKinds, ...messageKinds], 'count'),
  },
  actions: {
    async loadTodo() {
      const counts = callTodo()
      try {
        const kinds = await kindsOf(getTodoKinds())
        if (counts()) this.todoKinds = kinds
      } finally {
        this.showCount()
      }
    },
    async loadExtra() {
      const counts = callExtra()
      const kinds = await kindsOf(getExtraKinds())
      if (counts()) this.extraKinds = kinds
      this.showCount()
    },
    async loadMessages(query: { receiver: string | number }) {
      const counts = callMessages()
      const kinds = await kindsOf(getMessageKinds(query))
      if (counts()) this.messageKinds = kinds
      this.showCount()
    },
    showCount() {
      badge.set(this.count)
      // A late answer must not put the badge on a tab of the module that the user has opened meanwhile.
      if (useTabs().slots[1]?.pagePath.startsWith('/pages/home/')) {
        if (this.count) setBadge(1, this.count)
        else removeBadge(1)
      }
    },
  },
})

onBackHome(() =>
  useTodo()
    .loadTodo()
    .catch(() => {}),
)
onSignedOut(() => {
  useTodo().$reset()
  // What was asked for them counts no more, also when it arrives after the next sign-in.
  for (const call of [callTodo, callExtra, callMessages]) call()()
})
