/*
 * Adds the styles of Vant to the modules that import its components, and swaps its icon font for
 * the app's own drawings. The transform step finds the names imported from "vant" and puts a style
 * import for each in front of the code. When the icon stylesheet is then loaded, the load step
 * returns generated rules instead.
 */
import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** The stylesheets of functions, whose names differ. */
const functionStyles: Record<string, string> = {
  showImagePreview: 'image-preview',
  showDialog: 'dialog',
  showConfirmDialog: 'dialog',
  showNotify: 'notify',
}

/** Replaces Vant's icons by those of the app, by name. Vant's icon font would add 29 kB. */
const iconFiles: Record<string, string> = {
  arrow: 'next',
  'arrow-left': 'back',
  'arrow-up': 'up',
  'arrow-down': 'down',
  search: 'search',
  clear: 'error',
  close: 'error',
  cross: 'close',
  fail: 'close',
  success: 'check',
  plus: 'plus',
  photo: 'photo',
  'photo-fail': 'photo',
  photograph: 'camera',
}

/**
 * Each rule only sets the drawing as a data URL in a custom property. The shared rule uses it as a
 * mask over the current text colour, so the black stroke just marks what is visible.
 */
function iconStyles() {
  const rules = Object.entries(iconFiles).map(([name, file]) => {
    const svg = readFileSync(new URL(`../src/icons/${file}.svg`, import.meta.url), 'utf8')
      .trim()
      .replace(
        '<svg',
        '<svg fill="none" stroke="#000" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"',
      )
    return `.van-icon-${name}{--drawing:url("data:image/svg+xml,${encodeURIComponent(svg)}")}`
  })
  return `.van-icon{position:relative;display:inline-flex;align-items:center;justify-content:center;font-size:inherit;line-height:1}
.van-icon[class*="van-icon-"]:before{content:"";display:block;width:1em;height:1em;background:currentColor;-webkit-mask:var(--drawing) center/contain no-repeat;mask:var(--drawing) center/contain no-repeat}
.van-icon__image{display:block;width:1em;height:1em;object-fit:contain}
${rules.join('\n')}`
}

/** Imports the stylesheet of each Vant component next to the component, so that a chunk only has those it needs. */
export function vantStyles(): Plugin {
  return {
    name: 'vant-styles',
    enforce: 'post',
    apply: () => !process.env.VITEST,
    load: {
      order: 'pre',
      // Returning undefined leaves other files to the usual loading.
      handler: id => (id.includes('vant/es/icon/index.css') ? iconStyles() : undefined),
    },
    transform(code, id) {
      if (id.includes('node_modules')) return
      // "Button as VanButton" is reduced to "Button", the name that determines the stylesheet.
      const names = [...code.matchAll(/import\s*\{([^}]*)\}\s*from\s*['"]vant['"]/g)]
        .flatMap(([, list]) => list!.split(','))
        .map(name => name.trim().split(' as ')[0]!)
      // "DropdownMenu" becomes "dropdown-menu", while "showDialog" is looked up in the table.
      // Other lower-case names give an empty string and are filtered out.
      const styles = names
        .map(
          name =>
            functionStyles[name] ??
            (/^[A-Z]/.test(name)
              ? name.replace(/\B[A-Z]/g, letter => `-${letter}`).toLowerCase()
              : ''),
        )
        .filter(Boolean)
      // The imports go in front without a line break, so the line numbers of the code stay the
      // same. A repeated import does no harm, as a module is loaded once.
      if (styles.length)
        return styles.map(style => `import 'vant/es/${style}/style/index';`).join('') + code
    },
  }
}
