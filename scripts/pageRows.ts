import { readFileSync } from 'node:fs'
import { posix } from 'node:path'

export const registryFile = 'src/pages/registry.ts'

/** The registry as the build sees it: each page's path and title, and the file that shows it. */
export const pageRows = () =>
  readFileSync(registryFile, 'utf8')
    .split(/\bpath: '/)
    .slice(1)
    .map(row => {
      const file = /import\('(.+?)'\)/.exec(row)?.[1] ?? ''
      const title = /^[^{]*?\btitle: '(.*?)'/.exec(row)?.[1]
      return { path: row.slice(0, row.indexOf("'")), title, file: posix.join('src/pages', file) }
    })

/** The files of the pages on which the app starts: for those who are signed in, and for those who are not. */
export const startFiles = () =>
  pageRows().flatMap(({ path, file }) =>
    ['/pages/index/workbench', '/pages/login/account'].includes(path) ? [file] : [],
  )
