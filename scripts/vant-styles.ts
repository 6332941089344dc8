import type { Plugin } from 'vite'

const ofFunctions: Record<string, string> = {
  showImagePreview: 'image-preview',
  showDialog: 'dialog',
  showConfirmDialog: 'dialog',
  showNotify: 'notify',
}

/** Each control of the kit that a file imports brings its own style sheet, so that a chunk carries only what it shows. */
export function vantStyles(): Plugin {
  return {
    name: 'vant-styles',
    enforce: 'post',
    apply: () => !process.env.VITEST,
    transform(code, id) {
      if (id.includes('vant/es/icon/index.css')) return code.replace(/,url\(\/\/[^)]*\) ?format\(['"]woff['"]\)/, '')
      if (id.includes('node_modules')) return
      const names = [...code.matchAll(/import\s*\{([^}]*)\}\s*from\s*['"]vant['"]/g)]
        .flatMap(([, list]) => list!.split(','))
        .map(name => name.trim().split(' as ')[0]!)
      const styles = names
        .map(
          name =>
            ofFunctions[name] ??
            (/^[A-Z]/.test(name) ? name.replace(/\B[A-Z]/g, letter => `-${letter}`).toLowerCase() : ''),
        )
        .filter(Boolean)
      if (styles.length) return styles.map(style => `import 'vant/es/${style}/style/index';`).join('') + code
    },
  }
}
