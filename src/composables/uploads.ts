import { type InjectionKey, inject, provide } from 'vue'
import { toast, whileSending } from '@/host'

export function createUploads() {
  const running = new Set<Promise<unknown>>()

  function track<T>(upload: Promise<T>) {
    running.add(upload)
    return upload.finally(() => running.delete(upload))
  }

  /** Resolves when the running uploads have ended: true if all were stored. Undefined when none is running. */
  const pending = () =>
    running.size
      ? Promise.allSettled(running).then(endings => endings.every(({ status }) => status === 'fulfilled'))
      : undefined

  /** Holds the page for the running uploads, and says so when one has failed. */
  async function areStored() {
    const ended = pending()
    if (!ended || (await whileSending(ended, '正在上传'))) return true
    toast('上传失败，请重试或删除后再提交')
    return false
  }

  return { track, pending, areStored }
}

const key: InjectionKey<ReturnType<typeof createUploads>> = Symbol('uploads')

/** The uploads of a form's fields, which its sending waits for. */
export function provideUploads() {
  const uploads = createUploads()
  provide(key, uploads)
  return uploads
}

export const useUploads = () => inject(key, createUploads, true)
