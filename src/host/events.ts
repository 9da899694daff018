import { onBeforeUnmount } from 'vue'

/** An app-wide event. Pages hear it from their setup until they close, also while another page covers them. */
export function appEvent<Payload = void>() {
  const listeners = new Set<(payload: Payload) => unknown>()
  return {
    /** Resolves when all that heard it are done. */
    emit: (payload: Payload) => Promise.all([...listeners].map(run => run(payload))),
    on(run: (payload: Payload) => unknown) {
      listeners.add(run)
      onBeforeUnmount(() => listeners.delete(run))
    },
  }
}
