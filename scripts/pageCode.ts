import { posix, resolve } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { pageRows, registryFile, startFiles } from './pageRows.ts'

const loaders = 'virtual:pages'

/**
 * The pages on which the app starts come with the start's code. Of all others not even the names of their files do:
 * those move into a list of their own, so that a new page costs the first load no more than its row.
 */
export function pagesLater(): Plugin {
  function later() {
    const first = startFiles()
    return pageRows().flatMap(({ file }) => (first.includes(file) ? [] : file))
  }
  return {
    name: 'pages-later',
    apply: 'build',
    enforce: 'pre',
    resolveId: { filter: { id: new RegExp(`^${loaders}$`) }, handler: () => `\0${loaders}` },
    load: {
      filter: { id: new RegExp(`^\0${loaders}$`) },
      handler: () =>
        `export default [${later().map(file => `() => import(${JSON.stringify(resolve(file))})`)}]`,
    },
    transform: {
      filter: { id: `**/${registryFile}` },
      handler(code) {
        const first = startFiles()
        const rows = code.replace(/\(\) => import\(['"](.+?)['"]\)/g, (_whole, name) => {
          const file = posix.join('src/pages', name)
          return first.includes(file) ? `async () => ({ default: first${first.indexOf(file)} })` : 'later()'
        })
        // The rows count themselves off: a number in each would hardly compress.
        const added = [
          ...first.map((file, index) => `import first${index} from ${JSON.stringify(resolve(file))}`),
          'let counted = 0',
          `const later = (index = counted++) => () => import('${loaders}').then(list => list.default[index]())`,
        ]
        return { code: [...added, rows].join('\n'), map: null }
      },
    },
  }
}

/** Writes for each page which files it needs, and which pages its code names: those are one tap away. */
export function pagesAhead(): Plugin {
  return {
    name: 'pages-ahead',
    apply: 'build',
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const chunks = Object.values(bundle).filter(output => output.type === 'chunk')
        const chunkOf = new Map(chunks.flatMap(chunk => chunk.moduleIds.map(id => [id, chunk])))
        const rows = pageRows().map(({ path, file }) => ({ path, id: resolve(file) }))
        const paths = new Set(rows.map(row => row.path))

        const pages = rows.map(({ path, id }) => {
          const modules = reached(
            id,
            one => (one.includes('/src/pages/') && this.getModuleInfo(one)?.importedIds) || [],
          )
          const named = modules.flatMap(
            one => this.getModuleInfo(one)?.code?.match(/(?:\/[\w-]+){2,}/g) ?? [],
          )
          const next = [...new Set(named)].filter(name => name !== path && paths.has(name))
          const needed = reached(chunkOf.get(id), chunk =>
            chunks.filter(one => chunk?.imports.includes(one.fileName)),
          )
          return [path, { files: [chunkOf.get(`\0${loaders}`), ...needed].flatMap(filesOf), next }]
        })
        this.emitFile({
          type: 'asset',
          fileName: 'ahead.json',
          source: JSON.stringify(Object.fromEntries(pages)),
        })
      },
    },
  }
}

const ofVant = /node_modules\/@?vant\//
const ofSanitiser = /node_modules\/dompurify\//
const shared =
  /src\/(components|composables|utils|backend|session|host|platform)\/|src\/settings|\/common\/.*\/open[A-Z]\w+\.ts/

/** Names the file for a module, unless that brings one of the `heavy` libraries with it. */
const unlessWith =
  (heavy: RegExp[], name: string): Rolldown.CodeSplittingNameFunction =>
  (id, build) => {
    const modules = reached(id, one => build.getModuleInfo(one)?.importedIds ?? [])
    return modules.some(one => heavy.some(library => library.test(one))) ? null : name
  }

/**
 * What many pages use comes in two files, once: alone, each small part would cost a request of its own. What draws
 * with Vant's parts or shows markup stays apart, since icons and sanitiser are too heavy for the pages that need neither.
 */
export const chunks: Rolldown.CodeSplittingGroup[] = [
  { name: 'start', tags: ['$initial'], priority: 2 },
  {
    name: unlessWith([ofVant, ofSanitiser], 'kit'),
    debugName: 'kit',
    test: shared,
    minShareCount: 6,
    priority: 1,
  },
  {
    name: unlessWith([ofSanitiser], 'vant'),
    debugName: 'vant',
    test: id => ofVant.test(id) || shared.test(id),
    minShareCount: 8,
  },
]

/** All that can be reached from `first`, the nearest first. */
function reached<T>(first: T, from: (one: T) => readonly T[]) {
  const found = new Set([first])
  for (const one of found) for (const other of from(one)) found.add(other)
  return [...found]
}

const filesOf = (chunk?: Rolldown.OutputChunk) =>
  !chunk || chunk.isEntry || chunk.name === 'start'
    ? []
    : [chunk.fileName, ...(chunk.viteMetadata?.importedCss ?? [])]
