import type { Controls, Handler, Panel, Samples, Scannable, Served } from '../core'

/** What any file in a subject's folder may export. */
export interface Brings {
  handlers?: Record<string, Handler>
  controls?: Controls
  panel?: Panel
  samples?: Samples
  scannable?: Scannable
  served?: Served
  /** The subject's heading on the panel. */
  panelTitle?: string
}

const found = import.meta.glob<Brings>(['./*/**/*.ts', '!./**/*.test.ts'], { eager: true })

/** One kind of thing from all files, by name. A name that two files claim is an error. */
export function gather<T>(pick: (file: Brings) => Record<string, T> | undefined, files = found) {
  const things = new Map<string, T>()
  const owners = new Map<string, string>()
  for (const [path, file] of Object.entries(files))
    for (const [name, thing] of Object.entries(pick(file) ?? {})) {
      if (owners.has(name)) throw new Error(`${name} is in both ${owners.get(name)} and ${path}`)
      owners.set(name, path)
      things.set(name, thing)
    }
  return things
}

/** The files of each subject, by its folder. */
export function subjects() {
  const folders = new Map<string, Brings[]>()
  for (const [path, file] of Object.entries(found)) {
    const folder = path.split('/').slice(1, -1).join('/')
    folders.set(folder, [...(folders.get(folder) ?? []), file])
  }
  return folders
}

export const allSamples = () => Object.values(found).flatMap(({ samples }) => samples?.() ?? [])
