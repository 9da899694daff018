import { watch } from 'vue'
import { fetchFile } from '@/platform/fetchFile'
import { isNative } from '@/platform/system'
import { type Page, type PageRow, topPage } from './stack'
import { loadedView, loadView } from './views'

/** Written by the build for each page: its files, those of its parts that come later, and the pages that its code names. */
interface Ahead {
  files: string[]
  parts: string[]
  next: string[]
}

/** A page's own code, calls and pictures come first: prefetching waits until none has arrived for this long. */
const lull = 1000
const longestWait = 8000
const mostPages = 16

/** Loads the pages that are one tap away from the shown one, one at a time and only while the app is idle. */
export function fetchAhead(rows: PageRow[]) {
  /** Most files are shared, and asking for one again may cost a round trip. */
  const loaded = new Set<string>()

  async function fetchFiles(files: string[]) {
    await Promise.all(files.filter(file => !loaded.has(file)).map(fetchInBackground))
    for (const file of files) loaded.add(file)
  }

  async function follow(page: Page) {
    await networkIdle()
    if (topPage.value !== page) return
    const { files, parts, next } = await read(page.row)
    for (const file of files) loaded.add(file)
    if (!isNative) await fetchFiles(parts)
    const named = next.flatMap(path => rows.find(row => row.path === path) ?? [])
    const tabs = rows.filter(row => row.tab && page.row.tab)
    for (const row of [...tabs, ...named].slice(0, mostPages)) {
      await idle()
      if (topPage.value !== page) return
      if (loadedView(row)) continue
      // Many browsers never repeat an import that has failed, so the files first have to be in its cache.
      if (!isNative) await fetchFiles((await read(row)).files)
      // Not as code that a user waits for, which may start the app anew.
      await loadView(row, load => load())
    }
  }

  // What could not be fetched ahead is fetched at the tap, and says there what went wrong.
  watch(topPage, page => page && follow(page).catch(() => {}), { immediate: true })
}

const fetchInBackground = (file: string) => fetchFile(file, { priority: 'low' })

const read = async ({ path }: PageRow): Promise<Ahead> =>
  JSON.parse(await (await fetchInBackground(`ahead${path}.json`)).text())

const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

async function networkIdle() {
  let last = performance.now()
  const latest = last + longestWait
  const arrivals = new PerformanceObserver(() => {
    last = performance.now()
  })
  arrivals.observe({ type: 'resource' })
  while (performance.now() < Math.min(last + lull, latest)) await pause(200)
  arrivals.disconnect()
}

const idle = () =>
  'requestIdleCallback' in window ? new Promise(resolve => requestIdleCallback(resolve)) : pause(50)
