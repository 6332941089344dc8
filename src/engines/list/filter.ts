import { h } from 'vue'
import type { Control } from '@/engines/approval/filter'
import type { Choices } from '@/engines/form/choices'
import ManyField from './ManyField.vue'

/** Several choices of one list. Their values travel joined by commas. */
export const many = (key: string, prompt: string, choices: () => Choices): Control => ({
  is: (given: object) => h(ManyField, { ...given, prompt, choices }),
  key,
  prompt,
  unset: '',
})
