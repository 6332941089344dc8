import { defineStore } from 'pinia'
import type { TabBarItem } from '@/screens/tabs'

const entry = (pagePath: string, text: string, name: string, icon = name): TabBarItem => ({
  pagePath: `/pages/modules/engManage/${pagePath}`,
  text,
  name,
  iconPath: icon,
  selectedIconPath: `${icon}-fill`,
})

/** The tab bar that the inspection screens draw for themselves. */
export const useBotMenu = defineStore('botMenu', {
  state: () => ({
    menu: [
      entry('leaderboard/leaderboard', '龙虎榜', 'leaderboard'),
      entry('project/projectMaps', '项目库', 'project'),
      entry('control/control', '操作台', 'control', 'controller'),
      entry('information/information', '消息', 'information', 'message'),
      entry('mine/mine', '我的', 'mine'),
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
