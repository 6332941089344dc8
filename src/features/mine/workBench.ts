import { useTabs } from '@/screens/tabs'

/** Replaces the to-do tab by the work bench, or the other way round. */
export function switchWorkBench(isOn: boolean) {
  const tabs = useTabs()
  const second = isOn
    ? { text: '工作', pagePath: '/pages/home/workBench/index' }
    : { text: '待办', pagePath: '/pages/home/homeAgency/index' }
  Object.assign(tabs.slots[1]!, second, {
    iconPath: 'todo',
    selectedIconPath: 'todo-fill',
    visible: true,
  })
  tabs.slots[3]!.visible = !isOn
  tabs.remember()
}
