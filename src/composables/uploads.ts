import { type InjectionKey, inject, provide } from 'vue'

export function createUploads() {
  const running = new Set<Promise<unknown>>()
  return {
    track<T>(upload: Promise<T>) {
      running.add(upload)
      return upload.finally(() => running.delete(upload))
    },
    /** Resolves when the running uploads have ended: true if all were stored. Undefined when none is running. */
    pending: () =>
      running.size
        ? Promise.allSettled(running).then(endings => endings.every(({ status }) => status === 'fulfilled'))
        : undefined,
  }
}

const key: InjectionKey<ReturnType<typeof createUploads>> = Symbol('uploads')

/** The uploads of a form's fields, which its sending waits for. */
export function provideUploads() {
  const uploads = createUploads()
  provide(key, uploads)
  return uploads
}

export const useUploads = () => inject(key, createUploads, true)
