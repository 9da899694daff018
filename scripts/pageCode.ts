import { posix, resolve } from 'node:path'
import type { Plugin, Rolldown } from 'vite'
import { joinCode, ofVant, reached } from './joinCode.ts'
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

/**
 * The style of a component travels in its code: most are short, and each file costs a phone a request. At the start, where
 * there is one file for all, a style sheet is smaller.
 */
export function stylesInCode(): Plugin {
  const atStart = ['src/host', 'src/platform', ...startFiles().map(posix.dirname)].map(
    path => `${resolve(path)}/`,
  )
  return {
    name: 'styles-in-code',
    apply: 'build',
    enforce: 'post',
    transform: {
      filter: { id: /\.vue$/ },
      handler(code, id) {
        if (atStart.some(path => id.startsWith(path))) return
        const inCode = code.replace(
          /^import ("[^"]+)\?vue&type=style(.+)"/gm,
          (_, file, rest) => `import css from ${file}?vue&inline&type=style${rest}"
document.head.append(Object.assign(document.createElement('style'), { textContent: css }))`,
        )
        return { code: inCode, map: null }
      },
    },
  }
}

/**
 * Writes for each page which files it needs, and which pages its code names: those are one tap away. What the address
 * asks for is fetched beside the app's own code, and not after it.
 */
export function pagesAhead(): Plugin {
  return {
    name: 'pages-ahead',
    apply: 'build',
    // Behind the styles it would wait for them.
    transformIndexHtml: html =>
      html.replace('<title>', `<script>(${fetchAddressed})()</script>\n    <title>`),
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const chunks = Object.values(bundle).filter(output => output.type === 'chunk')
        const chunkOf = new Map(chunks.flatMap(chunk => chunk.moduleIds.map(id => [id, chunk])))
        const rows = pageRows().map(({ path, file }) => ({ path, id: resolve(file) }))
        const paths = new Set(rows.map(row => row.path))

        for (const { path, id } of rows) {
          const modules = reached(
            id,
            one => (one.includes('/src/pages/') && this.getModuleInfo(one)?.importedIds) || [],
          )
          const named = modules.flatMap(
            one => this.getModuleInfo(one)?.code?.match(/(?:\/[\w-]+){2,}/g) ?? [],
          )
          const next = [...new Set(named)].filter(name => name !== path && paths.has(name))
          const filesFor = (one: string) =>
            reached(chunkOf.get(one), chunk =>
              chunks.filter(({ fileName }) => chunk?.imports.includes(fileName)),
            ).flatMap(filesOf)
          const isLater = chunkOf.get(id)?.name !== 'start'
          const files = isLater ? [`\0${loaders}`, id].flatMap(filesFor) : []
          const parts = modules
            .flatMap(one => this.getModuleInfo(one)?.dynamicallyImportedIds ?? [])
            .filter(one => one.includes('/src/pages/'))
            .flatMap(filesFor)
            .filter(one => !files.includes(one))
          this.emitFile({
            type: 'asset',
            fileName: `ahead${path}.json`,
            source: JSON.stringify({ files, parts: [...new Set(parts)], next }),
          })
        }
      },
    },
  }
}

/** Lets the browser connect to the servers while the app's code is still on its way. */
export function connectAhead({ VITE_SERVER_ROOT = '', VITE_OSS_PATH = '' }: Record<string, string>): Plugin {
  const links = [
    // Calls and pictures travel by connections of different kinds.
    { href: VITE_SERVER_ROOT, crossorigin: true },
    { href: VITE_OSS_PATH },
  ]
  return {
    name: 'connect-ahead',
    transformIndexHtml: () =>
      links
        .filter(({ href }) => URL.canParse(href))
        .map(attrs => ({ tag: 'link', attrs: { rel: 'preconnect', ...attrs } })),
  }
}

/** Runs in the document's head, before anything else of the app. */
function fetchAddressed() {
  const [path] = location.hash.slice(1).split('?')
  function preload(file: string) {
    const link = document.createElement('link')
    const isStyle = file.endsWith('.css')
    link.rel = !isStyle && link.relList.supports('modulepreload') ? 'modulepreload' : 'preload'
    link.as = isStyle ? 'style' : 'script'
    link.crossOrigin = ''
    link.href = file
    document.head.append(link)
  }
  if (path)
    fetch(`ahead${path}.json`)
      .then(reply => reply.json())
      .then(({ files }) => files.forEach(preload))
      .catch(() => {})
}

let joined: Map<string, string> | undefined

/** One file for the start, one each for the icons and the parts of Vant that pages share, and for the rest as `joinCode` finds best. */
export const chunks: Rolldown.CodeSplittingGroup[] = [
  { name: 'start', tags: ['$initial'], priority: 3 },
  { name: 'vant', test: ofVant, minShareCount: 8, priority: 2 },
  { name: 'icons', test: /node_modules\/@lucide\//, minShareCount: 2, priority: 2 },
  {
    debugName: 'joined',
    name(id, build) {
      joined ??= joinCode(build)
      return joined.get(id) ?? null
    },
  },
]

const filesOf = (chunk?: Rolldown.OutputChunk) =>
  !chunk || chunk.isEntry || chunk.name === 'start'
    ? []
    : [chunk.fileName, ...(chunk.viteMetadata?.importedCss ?? [])]
