import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { pdfFiles } from './scripts/pdf-files.ts'
import { preload } from './scripts/preload.ts'
import { sandbox } from './scripts/sandbox.ts'
import { vantStyles } from './scripts/vant-styles.ts'
import { patience } from './src/test/patience.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  base: './',
  // The tests talk to the stand-in, whatever gateway the settings name.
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
  resolve: { alias: { '@': here('./src'), '~': here('.') } },
  // The gateway serves documents of its own under /assets.
  build: {
    assetsDir: 'app',
    // The web views of the phones on the sites. `platform/fills.ts` has what these lack and the build can't lower.
    target: ['chrome87', 'ios15'],
    chunkSizeWarningLimit: 1500,
    rolldownOptions: {
      output: {
        codeSplitting: {
          // The first that names a module takes it, with all that it needs and nobody before has taken.
          groups: [
            { name: 'start', tags: ['$initial'] },
            { name: 'sign-in', test: /sign-in\/screens\.ts/ },
            { name: 'launch', test: /app\/launch\.ts/ },
            // Whoever is signed in begins here, so that what the other screens have in common with it is there already.
            { name: 'home', test: /home\/Home\.vue/ },
            { name: 'todo', test: /todo\/Todo\.vue|screens\/PullDown\.vue/ },
            { name: 'work-bench', test: /work-bench\/WorkBench\.vue/ },
            { name: 'pages', test: /app\/features\.ts/ },
            ...['list', 'form', 'approval', 'table', 'chart'].map(engine => ({
              name: engine,
              test: new RegExp(`engines/${engine}/(?!echarts)`),
            })),
            // What many screens use travels as one file: dozens of small ones delay each first look by a third.
            { name: 'shared', minShareCount: 20 },
          ],
        },
      },
    },
  },
  server: { port: 4500 },
  preview: { port: 4500 },
  test: {
    environment: 'happy-dom',
    environmentOptions: { happyDOM: { url: 'http://localhost:4500/' } },
    isolate: false,
    include: ['{src,sandbox,scripts,phone}/**/*.test.ts'],
    setupFiles: ['src/test/setup.ts'],
    env: { TZ: 'Asia/Shanghai' },
    testTimeout: 30_000,
    expect: { poll: patience },
  },
})
