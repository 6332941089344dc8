/*
 * Turns a fixed set of names, one space-separated string per letter, into rows that are grouped by
 * that letter and searched by name.
 */
import { text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'

/** Sample data: there is no endpoint for these people yet. */
const people = {
  A: '安如许 艾青禾 敖清越',
  B: '白露晞 柏舟远',
  L: '林见微 陆行简',
  Z: '张晚舟 赵云起 郑书言 周牧之 朱知远 邹砚青 钟怀信 卓以宁 祝平安 庄思齐',
}
interface Person {
  userName: string
  letter: string
}
export default defineList<Person>({
  heading: () => '数据尚未接入，以下为示例',
  pageSize: 0,
  loadOnce: true,
  // The split at single spaces makes a row of each name: B gives one for 白露晞 and one for 柏舟远.
  load: async () => ({
    code: 200,
    rows: Object.entries(people).flatMap(([letter, names]) =>
      names.split(' ').map(userName => ({ letter, userName })),
    ),
  }),
  search: text('name', '搜索人员名称或者职位'),
  matchesSearch: ({ userName }, text) => String(userName).includes(text),
  group: ({ letter }) => letter,
  card: ({ userName }) => ({ avatar: [userName], title: userName }),
  picker: true,
})
