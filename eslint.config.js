import vue from 'eslint-plugin-vue'
import { parser, plugin } from 'typescript-eslint'

/** What a function returns may have more keys than its type, says TypeScript. In a definition such a key is misspelt. */
const knownKeys = {
  create({ report, sourceCode }) {
    const { program, esTreeNodeToTSNodeMap: nodes } = sourceCode.parserServices
    const checker = program.getTypeChecker()
    const end = ':matches(ReturnStatement, ArrowFunctionExpression)'
    return {
      [`${end} > ObjectExpression, ${end} > ConditionalExpression > ObjectExpression`](literal) {
        const context = checker.getContextualType(nodes.get(literal))
        const type = context && checker.getNonNullableType(context)
        const shapes = (type?.isUnion() ? type.types : [type]).filter(Boolean)
        const isOpen = shape =>
          !shape.getProperties().length || checker.getIndexInfosOfType(shape).length
        if (!shapes.length || shapes.some(isOpen)) return
        for (const { key, computed } of literal.properties) {
          if (!key || computed) continue
          const name = key.name ?? String(key.value)
          if (!shapes.some(shape => shape.getProperty(name)))
            report({ node: key, message: `Nothing heeds "${name}" here.` })
        }
      },
    }
  },
}

const layers = ['platform', 'backend', 'screens', 'widgets', 'engines', 'features', 'app']
/** What the files of a layer may not import. */
const barred = (files, ...group) => ({
  files: [files],
  ignores: ['**/*.test.ts', 'src/test/**'],
  rules: {
    'no-restricted-imports': [
      'error',
      { patterns: [{ group, message: 'Imports go one way: README, "Where things are".' }] },
    ],
  },
})
const ofOthers = ['**/app/**', '@/features/*/**', '!@/features/*/api', '!@/features/*/store']

// Templates, promises that nobody waits for, keys that nobody heeds, and imports: oxlint reads the rest.
export default [
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.{ts,vue}'],
    languageOptions: {
      parserOptions: {
        parser,
        projectService: true,
        extraFileExtensions: ['.vue'],
        tsconfigRootDir: import.meta.dirname,
      },
    },
    plugins: { '@typescript-eslint': plugin, app: { rules: { 'known-keys': knownKeys } } },
    rules: {
      '@typescript-eslint/no-floating-promises': 'error',
      'vue/multi-word-component-names': 'off',
      'no-undef': 'off',
      'no-unused-vars': 'off',
      // A component may fill the record that it is given.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
    },
  },
  { files: ['**/*.ts'], languageOptions: { parser } },
  ...layers
    .slice(0, -2)
    .map((layer, i) =>
      barred(`src/${layer}/**`, ...layers.slice(i + 1).map(later => `**/${later}/**`)),
    ),
  barred('src/features/**', ...ofOthers, '../../*/**'),
  barred('src/features/*/*', ...ofOthers, '../**'),
  {
    // The stand-in stays out of the app. A file heeds only one setting of a rule: this is the same under another name.
    files: ['src/**/*.{ts,vue}'],
    ignores: ['**/sandbox/**', '**/*.test.ts', 'src/test/**', '**/*.gallery.vue'],
    rules: {
      '@typescript-eslint/no-restricted-imports': ['error', { patterns: ['**/sandbox/**'] }],
    },
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['**/*.test.ts', 'src/test/**'],
    rules: { 'app/known-keys': 'error' },
  },
]
