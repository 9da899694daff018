import { computed, ref, watch } from 'vue'
import { getFramework } from '@/backend/mall'
import { dataOf, needed } from '@/backend/reply'
import { useLoaded } from '@/composables/useLoaded'
import { onEnter, stack, usePage } from '@/host'
import { useAdvert } from '@/pages/common/links/useAdvert'
import { onRebuild } from '@/pages/common/lists/definitionChanged'
import { store, stored } from '@/platform/storage'
import { signedIn } from '@/session'
import { appName } from '@/settings'
import { isSameId } from '@/utils/ids'
import type { Edition } from './editions'
import { chosenFromBar, rememberFramework } from './lastFramework'

/** A page that the server has put together: its definition, the widgets shown so far, and its advert. */
export function useFramework({ source, slices, advert: advertType, name, card }: Edition) {
  const page = usePage()
  const advert = useAdvert(advertType)
  let builds = 0
  let { query } = page

  const definition = useLoaded(async () => {
    const asked = await source(query)
    // Who follows a shared link has no current mall yet, and what the widgets open asks for one.
    if (!stored('hotmId')) store('hotmId', asked.marketId)
    const {
      frameworkName,
      playScreen,
      templateList = [],
    } = needed((await dataOf(getFramework(asked))).framework)
    const items = templateList.map(item => ({ ...item, marketId: asked.marketId }))
    return { asked, title: frameworkName, hasAdvert: playScreen === 0, items, build: ++builds }
  })
  onRebuild(definition.load)

  /** The page keeps its mall, whatever others the user looks at, until another is chosen from its own bar. */
  let isOutdated = false
  chosenFromBar.on(id => {
    if (stack.value.at(-2) !== page) return
    query = { ...query, marketId: String(id) }
    isOutdated = !isSameId(id, definition.data?.asked.marketId)
  })

  const count = ref(slices.first)
  const widgets = computed(() => definition.data?.items.slice(0, count.value) ?? [])
  const hasMore = computed(() => slices.further > 0 && count.value < (definition.data?.items.length ?? 0))

  /** Who signs in from a widget finds it where it was, and meets no second advert. */
  let isSigningIn = false
  signedIn.on(async () => {
    isSigningIn = true
    await definition.load()
    isSigningIn = false
  })

  function showMore() {
    if (hasMore.value) count.value += slices.further
  }

  watch(
    () => definition.data,
    built => {
      if (!built) return
      page.title = page.row.title ?? built.title
      if (card) page.card = () => card(built.asked, built.title ?? appName)
      if (isSigningIn) return
      count.value = slices.first
      if (built.hasAdvert || stored('newUser')) advert.show(built.asked.marketId)
    },
  )

  onEnter(() => {
    if (name) rememberFramework(name, page.query.frameworkId)
    if (isOutdated) {
      isOutdated = false
      return definition.restart()
    }
    if (definition.data && stored('newUser')) advert.show(definition.data.asked.marketId)
  })

  return { definition, widgets, hasMore, showMore, popup: advert.popup }
}

export type Framework = ReturnType<typeof useFramework>
