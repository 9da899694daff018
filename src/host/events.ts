import { onBeforeUnmount } from 'vue'

/** An app-wide event. Pages hear it from their setup until they close, also while another page covers them. */
export function appEvent<Payload = void>() {
  const listeners = new Set<(payload: Payload) => unknown>()
  return {
    emit(payload: Payload) {
      for (const run of [...listeners]) run(payload)
    },
    on(run: (payload: Payload) => unknown) {
      listeners.add(run)
      onBeforeUnmount(() => listeners.delete(run))
    },
  }
}
