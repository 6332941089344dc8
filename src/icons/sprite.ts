// Adds a sprite with all icons to the page.
const files = import.meta.glob<string>('./*.svg', { eager: true, query: '?raw', import: 'default' })

const symbols = Object.entries(files).map(([file, svg]) =>
  svg
    .trim()
    .replace(/^<svg xmlns="[^"]*"/, `<symbol id="icon-${file.slice(2, -4)}"`)
    .replace(/<\/svg>$/, '</symbol>'),
)
document.body.insertAdjacentHTML(
  'beforeend',
  `<svg style="display: none">${symbols.join('')}</svg>`,
)
