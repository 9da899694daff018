import { shallowReactive } from 'vue'
import { Failed, ignoreFailed } from '@/backend/reply'
import { onLoad, onPullDown, onRetry, onShow } from '@/host'
import { assign } from '@/utils/assign'

export interface Reading<Data> {
  /** The loaded data; undefined until then. */
  readonly data: Data | undefined
  /** Holds `data` once it has come, also where the answer is "none". */
  answer?: { data: Data }
  /** Why the last load failed. What had come before stays. */
  failure?: Failed
  loading: boolean
  /** Reloads, and returns whether that succeeded. */
  load(): Promise<boolean>
  /** Clears the data and loads again, for changed parameters. Replies to earlier loads are dropped. */
  restart(): Promise<boolean>
  /** Sets the data directly. Replies to loads that are under way are dropped. */
  set(data: Data): void
}

interface Options {
  /** Once as the page opens, at each show, or only when the page asks. */
  when?: 'load' | 'show' | 'asked'
  /** Whether a pull-down reloads it; true by default. */
  pullDown?: boolean
}

/** Something that a page reads from the server; the component `Loaded` draws its three faces. */
export function useLoaded<Data>(read: () => Promise<Data>, { when = 'load', pullDown = true }: Options = {}) {
  let asked = 0
  /** Answers to this load and earlier ones are out of date. */
  let outdated = 0

  const reading: Reading<Data> = shallowReactive({
    get data() {
      return reading.answer?.data
    },
    loading: false,
    load,
    restart() {
      outdated = asked
      reading.answer = undefined
      return load()
    },
    set(data) {
      outdated = asked
      reading.answer = { data }
    },
  })

  async function load() {
    const mine = ++asked
    assign(reading, { loading: true, failure: undefined })
    try {
      const data = await read()
      if (mine > outdated) {
        outdated = mine
        reading.answer = { data }
      }
      return true
    } catch (problem) {
      if (mine === asked) reading.failure = problem instanceof Failed ? problem : new Failed()
      return ignoreFailed(problem) ?? false
    } finally {
      if (mine === asked) reading.loading = false
    }
  }

  if (when === 'load') onLoad(load)
  if (when === 'show') onShow(load)
  if (pullDown) onPullDown(load)
  onRetry(() => reading.failure && load())
  return reading
}
