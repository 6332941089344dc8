/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly [name: `VITE_${string}`]: string | undefined
}

/** The light build has no types, but the same interface as the full one. */
declare module 'hls.js/light' {
  export { default } from 'hls.js'
}
