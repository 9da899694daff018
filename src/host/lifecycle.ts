import {
  effectScope,
  type InjectionKey,
  inject,
  onBeforeMount,
  onBeforeUnmount,
  onMounted,
  shallowRef,
  watch,
} from 'vue'
import type { Query } from './query'
import { isInterrupted, type Listeners, type Page, topPage } from './stack'

export const pageKey: InjectionKey<Page> = Symbol('page')

/** Whether the app itself is on screen. */
const awake = shallowRef(!document.hidden)
document.addEventListener('visibilitychange', () => {
  awake.value = !document.hidden
})

let waits = effectScope(true)

/** Waits until the user can see the app. */
export async function whenAwake() {
  if (!awake.value) await new Promise(resolve => waits.run(() => watch(awake, resolve, { once: true })))
}

/** For tests: what waits for the user now never goes on. */
export function forgetWaits() {
  waits.stop()
  waits = effectScope(true)
}

/** The page that a component stands on; asked for while the component is set up. */
export function usePage(): Page {
  const page = inject(pageKey)
  if (!page) throw new Error('usePage() belongs in the setup of a page or of what it holds')
  return page
}

function listen<Name extends keyof Listeners>(name: Name, run: Listeners[Name]) {
  const listeners: Set<Listeners[Name]> = usePage().listeners[name]
  listeners.add(run)
  onBeforeUnmount(() => listeners.delete(run))
}

/** Runs once, before the page is first drawn. */
export function onLoad(run: (query: Query) => unknown) {
  const { query } = usePage()
  onBeforeMount(() => run(query))
}

/** Runs at both kinds of show, `onEnter` and `onResume`: the moment to read again. */
export function onShow(run: () => unknown) {
  const shown = useShown()
  onMounted(() => watch(shown, now => (now ? run() : undefined), { immediate: true }))
}

/** Runs when the user comes to the page within the app: as it opens, back from a page above, from another tab. */
export const onEnter = (run: () => unknown) => onShowFrom('page', run)

/**
 * Runs when the user comes back from another app (an SMS, a payment), or has signed in again after their session had
 * expired, and expects everything as it was left.
 */
export const onResume = (run: () => unknown) => onShowFrom('background', run)

function onShowFrom(wanted: 'page' | 'background', run: () => unknown) {
  const page = usePage()
  let from: typeof wanted = 'page'
  watch(
    () => topPage.value === page,
    isOnTop => {
      if (!isOnTop && !isInterrupted(page)) from = 'page'
    },
  )
  onShow(() => {
    const isWanted = from === wanted
    from = 'background'
    return isWanted ? run() : undefined
  })
}

export function onHide(run: () => unknown) {
  const shown = useShown()
  onMounted(() => watch(shown, now => (now ? undefined : run())))
}

function useShown() {
  const page = usePage()
  return () => topPage.value === page && awake.value
}

export { onBeforeUnmount as onUnload } from 'vue'

export const onPullDown = (run: Listeners['pullDown']) => listen('pullDown', run)
export const onReachBottom = (run: Listeners['reachBottom']) => listen('reachBottom', run)
/** Runs when the user retries whatever the page could not load: the net is probably back for all of it. */
export const onRetry = (run: Listeners['retry']) => listen('retry', run)
export const onPageScroll = (run: Listeners['scroll']) => listen('scroll', run)
/** Puts a share button into the page's title bar. */
export function onShare(card: NonNullable<Page['card']>) {
  usePage().card = card
}
/** Hears the back key, the back gesture and the arrow alike; returning true keeps the page open. */
export const onBackPress = (run: Listeners['backPress']) => listen('backPress', run)
