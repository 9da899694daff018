import { computed, ref } from 'vue'
import { searchHistory } from '@/backend/mall'
import { dataOf } from '@/backend/reply'
import { getHotKeyWordList } from '@/backend/search'
import { useLoaded } from '@/composables/useLoaded'
import { onEnter } from '@/host'
import { asUser, getters } from '@/session'

const ofShops = { keywordType: 1 }
const batchSize = 10

/** The server's hot words, a batch at a time. */
export function useHotWords() {
  let wanted = 1
  const batch = useLoaded(
    async () => {
      const curPage = wanted
      const { hotWordList = [] } = await dataOf(getHotKeyWordList({ ...ofShops, curPage }))
      return { curPage, words: hotWordList }
    },
    { when: 'asked' },
  )
  const words = computed(() => batch.data?.words ?? [])
  const isLast = computed(() => Boolean(batch.data) && words.value.length !== batchSize)

  function show(curPage: number) {
    wanted = curPage
    return batch.load()
  }

  onEnter(() => show(1))
  return { batch, words, isLast, next: () => show((batch.data?.curPage ?? 0) + 1) }
}

/** The words typed during this visit, the newest last. They show only while the server keeps no history itself. */
export function useSearchHistory() {
  const saveHot = ref<string[]>([])
  const isOurs = useLoaded(
    async () => !getters.getToken() || !(await asUser(searchHistory, ofShops)).keyWordList,
    { when: 'show' },
  )

  function add(word: string) {
    saveHot.value = [...saveHot.value.filter(other => other !== word), word]
    return isOurs.load()
  }

  return { words: computed(() => (isOurs.data ? saveHot.value : [])), add, clear: () => (saveHot.value = []) }
}
