import vue from 'eslint-plugin-vue'
import { parser } from 'typescript-eslint'

// Templates only: oxlint reads the scripts.
export default [
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser } },
    rules: {
      'vue/multi-word-component-names': 'off',
      'no-undef': 'off',
      'no-unused-vars': 'off',
      // A component may fill the record that it is given.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
    },
  },
]
