import { resolve } from 'node:path'
import type { Rolldown } from 'vite'

type Build = Parameters<Rolldown.CodeSplittingNameFunction>[1]

/** Modules that travel together. */
interface File {
  modules: string[]
  /** In characters of code. */
  size: number
  /** The pages that need it, and whatever else is loaded only when it is asked for. */
  users: Set<string>
  needs: Set<File>
}

/** So many characters of code could a phone on a poor line load in the time that one more request takes it. */
const request = 40_000

export const ofVant = /node_modules\/@?vant\//

/** Vant, and what cleans markup: too heavy to come with pages that don't draw with it. */
const apart = /^vant$|\/dompurify\//

/**
 * Returns for each module that several pages use the name of the file in which it travels. There could be one for every
 * set of pages, hundreds in all. Two of them become one as long as that saves time over all pages, and makes none load
 * a further file.
 */
export function joinCode(build: Build) {
  const files = smallestFiles(build)
  for (const file of files) {
    for (let other = bestFor(file, files); other; other = bestFor(file, files)) join(file, other, files)
  }
  return new Map([...files].flatMap(({ modules }) => modules.map(id => [id, nameOf(modules)])))
}

const nameOf = ([first = '']: string[]) =>
  first
    .replace(/\.\w+(\?.*)?$/, '')
    .split('/')
    .slice(-3)
    .join('-')

function smallestFiles(build: Build) {
  // Vant counts as one module, since only later the build finds out which of its parts are used.
  const importsOf = (id: string) =>
    build.getModuleInfo(id)?.importedIds.map(one => (ofVant.test(one) ? 'vant' : one)) ?? []
  const askedForBy = (id: string) => build.getModuleInfo(id)?.dynamicallyImportedIds ?? []

  const main = resolve('src/main.ts')
  const atStart = new Set(reached(main, importsOf))
  const all = reached(main, id => [...importsOf(id), ...askedForBy(id)])
  const users = new Map<string, string[]>()
  for (const user of new Set(all.flatMap(askedForBy)))
    for (const id of reached(user, importsOf))
      if (!atStart.has(id)) users.set(id, [...(users.get(id) ?? []), user])

  const files = new Map<string, File>()
  const fileOf = new Map<string, File>()
  for (const [id, its] of users) {
    if (its.length < 2) continue
    const key = its.join()
    const file = files.get(key) ?? { modules: [], size: 0, users: new Set(its), needs: new Set() }
    file.modules.push(id)
    file.size += apart.test(id) ? Number.POSITIVE_INFINITY : (build.getModuleInfo(id)?.code?.length ?? 0)
    files.set(key, file)
    fileOf.set(id, file)
  }
  for (const [id, file] of fileOf) for (const one of importsOf(id)) file.needs.add(fileOf.get(one) ?? file)
  return new Set([...files.values()].sort((one, other) => other.users.size - one.users.size))
}

function bestFor(file: File, files: Set<File>) {
  let best: File | undefined
  let most = 0
  for (const other of files) {
    const saved = other === file ? 0 : saving(file, other)
    if (saved > most && !loadsMore(file, other)) [best, most] = [other, saved]
  }
  return best
}

function saving(one: File, other: File) {
  const both = [...one.users].filter(user => other.users.has(user)).length
  const inVain = (one.users.size - both) * other.size + (other.users.size - both) * one.size
  return both * request - inVain
}

/** Who loads a file also loads what that needs. */
function loadsMore(one: File, other: File) {
  const users = [...one.users, ...other.users]
  return [...one.needs, ...other.needs].some(
    file => file !== one && file !== other && users.some(user => !file.users.has(user)),
  )
}

function join(file: File, other: File, files: Set<File>) {
  files.delete(other)
  file.modules.push(...other.modules)
  file.size += other.size
  for (const user of other.users) file.users.add(user)
  for (const one of other.needs) file.needs.add(one)
  for (const one of files) if (one.needs.delete(other)) one.needs.add(file)
}

/** All that can be reached from `first`, the nearest first. */
export function reached<T>(first: T, from: (one: T) => readonly T[]) {
  const found = new Set([first])
  for (const one of found) for (const other of from(one)) found.add(other)
  return [...found]
}
