/// <reference types="vite/client" />

interface ImportMetaEnv {
  readonly [name: `VITE_${string}`]: string | undefined
}

/** The player without what cameras never send: its types are those of the whole one. */
declare module 'hls.js/light' {
  export { default } from 'hls.js'
}
