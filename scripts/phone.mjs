/*
 * Installs what is needed, then runs phone/make.ts through Vite with the first argument.
 */
import { installBrowser, installPackages } from './setup.mjs'

installPackages()
installBrowser() // renders the icons
/**
 * A static import would be resolved before the packages are installed.
 */
const { runnerImport } = await import('vite')
const { module } = await runnerImport('./phone/make.ts', { configFile: false, logLevel: 'error' })
await module.make(process.argv[2]).catch(failure => {
  console.error(failure.message)
  process.exit(1)
})
