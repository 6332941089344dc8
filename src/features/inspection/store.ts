import { defineStore } from 'pinia'
import { tabIn } from '@/screens/tabs'

const entry = tabIn('/pages/modules/engManage/')

/** The tab bar that the inspection screens draw for themselves. */
export const useBotMenu = defineStore('botMenu', {
  state: () => ({
    menu: [
      entry('龙虎榜', 'leaderboard/leaderboard', 'leaderboard'),
      entry('项目库', 'project/projectMaps', 'project'),
      entry('操作台', 'control/control', 'control', 'controller'),
      entry('消息', 'information/information', 'information', 'message'),
      entry('我的', 'mine/mine', 'mine'),
    ],
    menu_sel_index: 1,
    menu_sel_text: 'project',
  }),
  actions: {
    SEL_BOT_MENU(index: number) {
      this.menu_sel_text = this.menu[index]?.name ?? ''
      this.menu_sel_index = index
    },
  },
})
