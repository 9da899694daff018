import {
  type Component,
  createApp,
  type InjectionKey,
  inject,
  nextTick,
  onBeforeUnmount,
  reactive,
  shallowReactive,
  watch,
} from 'vue'
import { enterPopup, returnFocus } from './focus'

/** What closes each popup that is open, the topmost last. */
const open = shallowReactive<(() => void)[]>([])

export const openOverlays = () => open.length

/** What had the focus when each of them opened. */
const origins = new WeakMap<() => void, Element | null>()

function enter(close: () => void) {
  origins.set(close, document.activeElement)
  open.push(close)
  nextTick().then(enterPopup)
}

/** Tells whether it was open. */
function leave(close: () => void) {
  const at = open.indexOf(close)
  if (at < 0) return false
  open.splice(at, 1)
  // While it fades away, a popup would hold the focus, and then take it along.
  document.querySelector<HTMLElement>(':focus')?.blur()
  returnFocus(origins.get(close))
  return true
}

/** Shows a component above everything else; returns what it emits as `done`, or nothing when it was closed. */
export function overlay<T>(
  component: Component,
  props: Record<string, unknown> = {},
): Promise<T | undefined> {
  return new Promise(resolve => {
    const place = document.body.appendChild(document.createElement('div'))
    const close = (result?: T) => {
      if (!leave(dismiss)) return
      app.unmount()
      place.remove()
      resolve(result)
    }
    const dismiss = () => close()
    const app = createApp(component, reactive({ ...props, onDone: close }))
    app.provide(closesAsOne, true)
    enter(dismiss)
    app.mount(place)
  })
}

/** Closes the topmost overlay, as the phone's back key does; tells whether there was one. */
export function closeOverlay() {
  const dismiss = open.at(-1)
  dismiss?.()
  return Boolean(dismiss)
}

/** For tests: lets go of the overlays that come back whenever they are closed. */
export const forgetOverlays = () => open.splice(0)

/** Told to what an overlay shows: the back key closes it with its overlay. */
const closesAsOne: InjectionKey<boolean> = Symbol('overlay')

/** Told to what a page holds: whether that page is on top. The popups of a covered page do not hear the back key. */
export const inSight: InjectionKey<() => boolean> = Symbol('in sight')

/** Lets the back key close a popup that a page or component shows, in place of leaving the page. */
export function closesOnBack(shown: () => boolean, close: () => void) {
  if (inject(closesAsOne, false)) return
  const isOnTop = inject(inSight, () => true)
  watch(
    () => shown() && isOnTop(),
    now => (now ? enter(close) : leave(close)),
    { immediate: true },
  )
  onBeforeUnmount(() => leave(close))
}
