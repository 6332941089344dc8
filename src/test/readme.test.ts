import { readFileSync, readdirSync } from 'node:fs'
import { expect, test } from 'vitest'

const read = (file: string) => readFileSync(file, 'utf8')
const readme = read('README.md')
const example = /```(?:ts|vue)\n([\s\S]*?)```/g

test('the files mentioned in the README exist', () => {
  const folders = ['src', 'sandbox', 'scripts', 'phone', 'e2e']
  const files = folders.flatMap(folder =>
    (readdirSync(folder, { recursive: true }) as string[]).map(file => `/${folder}/${file}`),
  )
  const there = [...files, ...readdirSync('.').map(file => `/${file}`)].join('\n')
  const named = readme.replace(example, '').match(/(?<![\w./-])\w[\w./-]*\.(ts|vue|mjs|css)\b/g)!
  expect(named.length).toBeGreaterThan(50)
  expect(named.filter(name => !there.includes(`/${name}`))).toEqual([])
})

test('the functions mentioned in the README exist', () => {
  const files = (readdirSync('src', { recursive: true }) as string[]).filter(file =>
    /\.(ts|vue)$/.test(file),
  )
  const names = new Set(files.flatMap(file => read(`src/${file}`).match(/\w+/g)))
  const code = readme
    .replace(example, '')
    .match(/`[^`\n]+`/g)!
    .join(' ')
  const named = code.match(/\b[a-z]+[A-Z]\w*|\b[a-z]\w*(?=\()/g)!
  expect(named.filter(name => !names.has(name))).toEqual([])
})

test('the examples in the README match the type-checked copies in `readme/`', () => {
  const folder = 'src/test/readme'
  const files = readdirSync(folder, { recursive: true }) as string[]
  const checked = files.filter(file => file.includes('.')).map(file => read(`${folder}/${file}`))
  const shown = [...readme.matchAll(example)].map(([, code]) => code!)
  expect(shown.filter(code => !checked.some(file => file.includes(code)))).toEqual([])
})
