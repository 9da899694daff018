/*
 * Uploads one video at a time beside the form. `choose` starts it and puts its promise and abort
 * control in `running`, which others can wait on; the end of the upload, however it comes, clears
 * that again.
 */
import { onBeforeUnmount, ref, shallowRef } from 'vue'
import { storeFile } from '@/backend/storeFile'
import { TooLarge } from '@/backend/transport'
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
      // The address is handed over before `ended` resolves, so whoever waits for it finds the
      // video already in the form.
      stored(await storeFile(file, { signal, progress }))
      return true
    } catch (problem) {
      const text = problem instanceof TooLarge ? '视频太大，无法上传' : '视频上传失败，请重试'
      // An upload given up by the user ends without a message.
      if (!signal.aborted) toast(text)
      return false
    } finally {
      running.value = percent.value = undefined
    }
  }

  async function choose() {
    const file = await chooseVideo()
    const control = new AbortController()
    // Checked after the choice, as another upload may have started while the chooser was open.
    if (file && !running.value) running.value = { control, ended: send(file, control.signal) }
  }

  const giveUp = () => running.value?.control.abort()
  // Leaving the page also stops the upload.
  onBeforeUnmount(giveUp)

  return { running, percent, choose, giveUp }
}
