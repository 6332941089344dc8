import vue from 'eslint-plugin-vue'
import { parser, plugin } from 'typescript-eslint'

/** Reports unknown keys in a returned object. TypeScript allows them there, but in a definition they are typos. */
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
            report({ node: key, message: `Unknown key "${name}". Check its spelling.` })
        }
      },
    }
  },
}

const layers = ['platform', 'backend', 'screens', 'widgets', 'engines', 'features', 'app']
/** Forbids `files` to import the paths in `group`. */
const forbidImports = (files, ...group) => ({
  files: [files],
  ignores: ['**/*.test.ts', 'src/test/**'],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          { group, message: 'Not allowed between these folders: see "Architecture" in README.md.' },
        ],
      },
    ],
  },
})
const otherFeatures = ['**/app/**', '@/features/*/**', '!@/features/*/api', '!@/features/*/store']

// Checks only what oxlint can't: templates, floating promises, unknown keys and the direction of imports.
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
      // A component may change the fields of a record that it gets as a prop.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
    },
  },
  { files: ['**/*.ts'], languageOptions: { parser } },
  ...layers
    .slice(0, -2)
    .map((layer, i) =>
      forbidImports(`src/${layer}/**`, ...layers.slice(i + 1).map(later => `**/${later}/**`)),
    ),
  forbidImports('src/features/**', ...otherFeatures, '../../*/**'),
  forbidImports('src/features/*/*', ...otherFeatures, '../**'),
  {
    // The app must not import the sandbox. This is the TypeScript variant of the rule, because configuring the same
    // rule again would replace the settings above.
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
