import { onMounted, type Ref } from 'vue'
import type { ReaderOptions } from 'zxing-wasm/reader'
import { useCamera } from './camera'
import { readCode } from './codes'

interface Options {
  found(code: string): void
  formats?: ReaderOptions['formats']
  /** How long a code that stays in view is passed over, in ms. Another one is read at once. */
  pause?: number
  /** Leaves out what the camera sees beyond the edges of the video, such as the next case on a pallet. */
  shownOnly?: boolean
}

/** Reads one code after another from what the camera sees, for as long as the video is there. */
export function useCodeReader(
  video: Ref<HTMLVideoElement | null>,
  { found, formats, pause = 80, shownOnly }: Options,
) {
  const camera = useCamera(video)

  async function read() {
    const restsUntil = new Map<string, number>()
    while (video.value) {
      const code = await readCode(video.value, formats, shownOnly)
      if (code && video.value && Date.now() >= (restsUntil.get(code) ?? 0)) {
        restsUntil.set(code, Date.now() + pause)
        found(code)
      }
      await new Promise(resolve => setTimeout(resolve, 80))
    }
  }

  onMounted(() =>
    read().catch(() => {
      camera.problem.value = '扫码功能没有加载成功，请关闭后重试'
    }),
  )
  return camera
}
