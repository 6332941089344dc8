import { defineStore } from 'pinia'

/** Told apart also when they stand side by side, which is why they are listed and not computed. */
const palette = `
  EB4744 8076A3 1177B0 F17666 66C18C DC9123 B89485 2E317C 62102E 80766E 481E1C
  009688 346C9C DAA45A EE2C79 815C94 482C29 57C3C2 BDAEAD E64643 3B818C 918072
  B4A992 673AB7 BACF65 4CAF50 F8E0B0 61649F F9E9CD EB3333 10AEC2 96C24E 813C85
  5D3131 F6AD8F 8B614D EBACAA 869D9D E5B751 E3BD8D F97D1C 7CABB1 CDDC39 FF5722
  F9723D 207F4C 648E93 B7A091 EC8D89 C35691 F28E16 93D5DC 5BAE23 E2D849 951C48
  983680 51C4D3 BA2F7B E2C17C BEC936 B7D07A 607D8B 229453 DE9E44 D4C4B7 5A1F1B`

const getAllColors = () => palette.match(/\w{6}/g)!.map(digits => `#${digits}`)

/** The colours that all boards share, so that a company keeps its own on the way from one to the next. */
export const useDataColors = defineStore('dataColors', {
  state: () => ({ allColors: getAllColors() }),
  actions: {
    SET_COLORS(colors: string[]) {
      this.allColors = colors
    },
  },
})
