import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

/** The browser named by the setting CHROMIUM, else the first known one on the path. */
export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap(name => folders.map(folder => join(folder, name))).find(existsSync)
}

/** Keeps the browser from calling home, which a closed network answers with noise. */
export const quietly = ['--disable-background-networking', '--disable-component-update', '--disable-sync']
