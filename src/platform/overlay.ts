import {
  type Component,
  createApp,
  type InjectionKey,
  inject,
  onBeforeUnmount,
  reactive,
  shallowReactive,
  watch,
} from 'vue'

/** What closes each popup that is open, the topmost last. */
const open = shallowReactive<(() => void)[]>([])

export const openOverlays = () => open.length

/** Shows a component above everything else; returns what it emits as `done`, or nothing when it was closed. */
export function overlay<T>(
  component: Component,
  props: Record<string, unknown> = {},
): Promise<T | undefined> {
  return new Promise(resolve => {
    const place = document.body.appendChild(document.createElement('div'))
    const close = (result?: T) => {
      if (!open.includes(dismiss)) return
      open.splice(open.indexOf(dismiss), 1)
      app.unmount()
      place.remove()
      resolve(result)
    }
    const dismiss = () => close()
    const app = createApp(component, reactive({ ...props, onDone: close }))
    app.provide(closesAsOne, true)
    open.push(dismiss)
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
  const forgetIt = () => {
    if (open.includes(close)) open.splice(open.indexOf(close), 1)
  }
  watch(
    () => shown() && isOnTop(),
    now => (now ? open.push(close) : forgetIt()),
    { immediate: true },
  )
  onBeforeUnmount(forgetIt)
}
