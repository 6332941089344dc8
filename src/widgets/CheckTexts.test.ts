import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import CheckTexts from './CheckTexts.vue'

const named = (...names: string[]) => names.map(name => ({ name }))
const group = named('全集团', '甲', '乙')

function row(props: object) {
  const wrapper = mount(CheckTexts, { props: { title: '公司', list: group, ...props } })
  const chips = () => wrapper.findAll('.chips button').map(chip => chip.text())
  return {
    wrapper,
    chips,
    tap: (name: string) =>
      wrapper.findAll('.chips button')[chips().indexOf(name)]!.trigger('click'),
    /** The names that each event has reported as selected. */
    reported: () =>
      (wrapper.emitted('onSelection') ?? []).map(([selection]) =>
        (selection as { data: { name: string }[] }).data.map(({ name }) => name).join(),
      ),
  }
}

test('in a multiple selection the first option and the others exclude each other', async () => {
  const { wrapper, tap, reported, chips } = row({ type: 'check', stepCheck: true })
  expect(wrapper.emitted('onSelection')).toEqual([[{ data: [group[0]], all: group.slice(1) }]])
  for (const name of ['乙', '甲', '全集团', '全集团']) await tap(name)
  expect(reported()).toEqual(['全集团', '乙', '甲,乙', '全集团', ''])
  await wrapper.setProps({ onlyShowSelected: true })
  expect(chips()).toEqual(['选择公司'])
})

test('a single selection is emitted with its index, and only when it changes', async () => {
  const { wrapper, tap } = row({ defaultIndex: [1] })
  await tap('甲')
  await tap('乙')
  expect(wrapper.emitted('onSelection')).toMatchObject([
    [{ index: 1 }],
    [{ index: 2, data: [{ name: '乙' }] }],
  ])
})

test('a new list resets the selection to the default, an empty one is ignored', async () => {
  const { wrapper, tap, reported, chips } = row({})
  await tap('乙')
  await wrapper.setProps({ list: [...group] })
  await wrapper.setProps({ list: [] })
  expect([reported(), chips()]).toEqual([
    ['全集团', '乙', '全集团'],
    ['全集团', '甲', '乙'],
  ])
})

test('without a valid default nothing is selected until the first tap', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  for (const defaultIndex of [[], [0, 1], [7]]) {
    const { tap, reported } = row({ defaultIndex })
    expect(reported()).toEqual([])
    await tap('甲')
    expect(reported()).toEqual(['甲'])
  }
  expect(log).toHaveBeenCalledTimes(2)
  log.mockRestore()
})
