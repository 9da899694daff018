import { type InjectionKey, inject, provide } from 'vue'
import { toast, whileSending } from '@/host'

export function createUploads() {
  /** What is on its way or has failed, by the thing that is uploaded. */
  const unstored = new Map<object, Promise<unknown>>()

  /** An upload counts until it is stored; one that has failed, until it is tracked again or left out. */
  function track<T>(thing: object, upload: Promise<T>) {
    unstored.set(thing, upload)
    return upload.then(stored => {
      leaveOut(thing)
      return stored
    })
  }

  const leaveOut = (thing: object) => unstored.delete(thing)

  /**
   * Holds the page until the running uploads are stored, or the first has failed, and says so then. On a stalled line
   * each of the others would take as long again.
   */
  async function areStored() {
    if (!unstored.size) return true
    const stored = Promise.all(unstored.values()).then(
      () => true,
      () => false,
    )
    if (await whileSending(stored, '正在上传')) return true
    toast('上传失败，请重试或删除后再提交')
    return false
  }

  return { track, leaveOut, areStored }
}

const key: InjectionKey<ReturnType<typeof createUploads>> = Symbol('uploads')

/** The uploads of a form's fields, which its sending waits for. */
export function provideUploads() {
  const uploads = createUploads()
  provide(key, uploads)
  return uploads
}

export const useUploads = () => inject(key, createUploads, true)
