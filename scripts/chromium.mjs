import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** A Mac keeps its apps off the path. */
const onMac = ['Google Chrome', 'Chromium'].map(name => `/Applications/${name}.app/Contents/MacOS/${name}`)

/** The browser named by the setting CHROMIUM, else the first known one that is installed. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  const onPath = names.flatMap(name => folders.map(folder => join(folder, name)))
  return [...onPath, ...onMac].find(existsSync)
}

/** Keeps the browser from calling home, which a closed network answers with noise. */
export const quietly = ['--disable-background-networking', '--disable-component-update', '--disable-sync']
