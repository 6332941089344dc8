import { defineStore } from 'pinia'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { isOk, listOf } from '@/backend/response'
import { onSignedOut } from '@/backend/user'
import { badge } from '@/platform/badge'
import { sum } from '@/platform/figures'
import { onBackHome, removeBadge, setBadge, useTabs } from '@/screens/tabs'
import { getMessageKinds, getTodoKinds, getExtraKinds, type TodoTypeItem } from './api'

async function kindsOf(request: Promise<ApiResponse<TodoTypeItem[]>>) {
  const { code, msg, data } = await request
  if (!isOk({ code })) throw new RequestFailure(msg ?? '')
  return listOf<TodoTypeItem>(data)
}

/** Identifies outdated responses: those that arrive after the response of a later call. */
function trackCalls() {
  let count = 0
  let lastAnswered = 0
  return {
    /** Returns a function that tells, when the response has arrived, whether it is up to date. */
    begin() {
      const call = ++count
      return () => {
        if (call <= lastAnswered) return false
        lastAnswered = call
        return true
      }
    },
    /** Makes the responses to all calls so far outdated. */
    ignorePending() {
      lastAnswered = count
    },
  }
}
const todoCalls = trackCalls()
const extraCalls = trackCalls()
const messageCalls = trackCalls()

/** The user's open tasks. The badges of the to-do tab and of the app's icon show the sum of all three lists. */
export const useTodo = defineStore('todo', {
  state: () => ({
    todoKinds: [] as TodoTypeItem[],
    /** Kinds of the parks and offices. Only used for the badges. */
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
      const isCurrent = todoCalls.begin()
      try {
        const kinds = await kindsOf(getTodoKinds())
        if (isCurrent()) this.todoKinds = kinds
      } finally {
        this.showCount()
      }
    },
    async loadExtra() {
      const isCurrent = extraCalls.begin()
      const kinds = await kindsOf(getExtraKinds())
      if (isCurrent()) this.extraKinds = kinds
      this.showCount()
    },
    async loadMessages(query: { receiver: string | number }) {
      const isCurrent = messageCalls.begin()
      const kinds = await kindsOf(getMessageKinds(query))
      if (isCurrent()) this.messageKinds = kinds
      this.showCount()
    },
    showCount() {
      badge.set(this.count)
      // A module may have replaced the tabs meanwhile: don't set the badge on one of its tabs.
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
  // Ignore responses for the previous user, even after the next sign-in.
  for (const calls of [todoCalls, extraCalls, messageCalls]) calls.ignorePending()
})
