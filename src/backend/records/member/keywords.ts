/*
 * Adds the calls for hot words and search history to the shared `Calls` map, both asked by
 * `keywordType`.
 */
import type { Paging } from '../basics'

declare module '../../calls' {
  interface Calls {
    /** `keywordType` 1 means shops. */
    '/keyword/getHotKeyWordList.json': {
      asks: Paging & { keywordType: number }
      answers: { hotWordList?: string[] }
    }
    '/keyword/getSearchHistoryList.json': {
      asks: { keywordType: number }
      answers: { keyWordList?: unknown[] }
    }
  }
}
