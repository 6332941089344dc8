import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { pdfFiles } from './scripts/pdf-files.ts'
import { preload } from './scripts/preload.ts'
import { sandbox } from './scripts/sandbox.ts'
import { vantStyles } from './scripts/vant-styles.ts'
import { waitOptions } from './src/test/waitOptions.ts'

const resolvePath = (path: string) => fileURLToPath(new URL(path, import.meta.url))
const port = Number(process.env.PORT) || 4500

export default defineConfig({
  base: './',
  // Tests ignore .env, as they use the sandbox.
  envDir: process.env.VITEST ? false : undefined,
  plugins: [
    vue({ features: { optionsAPI: false } }),
    preload('sign-in/screens.ts', 'home/Home.vue', {
      '/pages/home/homeAgency/index': 'todo/Todo.vue',
      '/pages/home/workBench/index': 'work-bench/WorkBench.vue',
    }),
    vantStyles(),
    pdfFiles(),
    sandbox(),
  ],
  resolve: { alias: { '@': resolvePath('./src'), '~': resolvePath('.') } },
  // Not the default /assets, where the gateway serves its own files.
  build: {
    assetsDir: 'app',
    // The oldest web views in use. `platform/polyfills.ts` contains the polyfills for them.
    target: ['chrome87', 'ios15'],
    chunkSizeWarningLimit: 1500,
    rolldownOptions: {
      // `pages.ts` imports PageState.vue dynamically so that the browser tests can read it without the Vue plugin.
      checks: { ineffectiveDynamicImport: false, pluginTimings: false },
      output: {
        codeSplitting: {
          // A module goes into the first matching group, with the dependencies that no earlier group contains.
          groups: [
            { name: 'start', tags: ['$initial'] },
            { name: 'sign-in', test: /sign-in\/screens\.ts/ },
            { name: 'launch', test: /app\/launch\.ts/ },
            // The first screen of a signed-in user. This chunk includes the modules that other screens share with it.
            { name: 'home', test: /home\/Home\.vue/ },
            { name: 'todo', test: /todo\/Todo\.vue|screens\/PullDown\.vue/ },
            { name: 'work-bench', test: /work-bench\/WorkBench\.vue/ },
            { name: 'pages', test: /app\/features\.ts/ },
            ...['list', 'form', 'approval', 'table', 'chart'].map(engine => ({
              name: engine,
              test: new RegExp(`engines/${engine}/(?!echarts)`),
            })),
            // One chunk for widely shared modules: many small files delay the first view of a screen by a third.
            { name: 'shared', minShareCount: 20 },
          ],
        },
      },
    },
  },
  server: { port },
  preview: { port },
  test: {
    environment: 'happy-dom',
    environmentOptions: { happyDOM: { url: 'http://localhost:4500/' } },
    isolate: false,
    include: ['{src,sandbox,scripts,phone}/**/*.test.ts'],
    setupFiles: ['src/test/setup.ts'],
    env: { TZ: 'Asia/Shanghai' },
    testTimeout: 30_000,
    hookTimeout: 60_000,
    expect: { poll: waitOptions },
  },
})
