import { onBeforeUnmount } from 'vue'
import { usePage } from './lifecycle'
import type { Values } from './query'

/** An app-wide event. Pages hear it from their setup until they close, also while another page covers them. */
export function appEvent<Payload = void>() {
  const listeners = new Set<(payload: Payload) => unknown>()
  return {
    /** Resolves when all listeners have finished. */
    emit: (payload: Payload) => Promise.all([...listeners].map(run => run(payload))),
    on(run: (payload: Payload) => unknown) {
      listeners.add(run)
      onBeforeUnmount(() => listeners.delete(run))
    },
  }
}

/** A record that one page hands to the next: `openPage(path, query, article.give(record))`, there `article.take()`. */
export function handOver<Thing>(name: string) {
  const things = new WeakMap<Values, Thing>()
  return {
    give(thing: Thing) {
      const given = { [name]: thing }
      things.set(given, thing)
      return given
    },
    /** Undefined when the page was opened by its address alone. */
    take: () => things.get(usePage().given),
  }
}
