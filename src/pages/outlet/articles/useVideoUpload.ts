import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { storeFile } from '@/backend/storeFile'
import { toast } from '@/host'
import { chooseVideo } from '@/platform/pictures'

export type VideoUpload = ReturnType<typeof useVideoUpload>

/** Chooses a video and uploads it, while the user goes on writing. */
export function useVideoUpload(stored: (address: string) => void) {
  /** `ended` tells whether the video is stored. */
  const running = shallowRef<{ ended: Promise<boolean>; control: AbortController }>()
  /** Unknown until the transport tells. */
  const percent = ref<number>()

  function progress(part: number) {
    percent.value = Math.floor(part * 100)
  }

  async function send(file: File, signal: AbortSignal) {
    try {
      stored(await storeFile(file, { signal, progress }))
      return true
    } catch {
      if (!signal.aborted) toast('视频上传失败，请重试')
      return false
    } finally {
      running.value = percent.value = undefined
    }
  }

  async function choose() {
    const file = await chooseVideo()
    const control = new AbortController()
    if (file && !running.value) running.value = { control, ended: send(file, control.signal) }
  }

  const giveUp = () => running.value?.control.abort()
  onBeforeUnmount(giveUp)

  return { running, percent, choose, giveUp }
}
