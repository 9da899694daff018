import { onBeforeUnmount, onMounted, type Ref, ref } from 'vue'

declare global {
  interface MediaTrackCapabilities {
    torch?: boolean
  }
  interface MediaTrackConstraintSet {
    torch?: boolean
  }
}

export const cameraRefused = '没有使用相机的权限，请在手机设置中允许后重试'

/** Without a poster of its own, Android's web view draws a large grey play button until the camera runs. */
const blank = 'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg"/%3E'

const problems: Record<string, string> = {
  NotAllowedError: cameraRefused,
  NotFoundError: '没有找到摄像头',
  NotReadableError: '相机正被其他应用占用，请稍后重试',
}

/**
 * Shows what the back camera sees in a video element, for as long as the component lives. In the background the app
 * lets go of the camera: phones take it away there without a word, and the picture would stand still ever after.
 */
export function useCamera(video: Ref<HTMLVideoElement | null>) {
  const problem = ref('')
  const running = ref(false)
  /** Whether the torch is on; nothing where the camera has none. */
  const torch = ref<boolean>()
  let track: MediaStreamTrack | undefined
  let starting = false

  async function start() {
    const stream = await navigator.mediaDevices.getUserMedia({
      video: { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } },
    })
    track = stream.getVideoTracks()[0]
    if (!video.value || document.hidden) return stop()
    track?.addEventListener('ended', () => {
      running.value = false
      problem.value = '相机已停止，请关闭后重新打开'
    })
    if (track?.getCapabilities?.().torch) torch.value = false
    video.value.srcObject = stream
    await video.value.play()
    running.value = true
  }

  function stop() {
    track?.stop()
    if (video.value) video.value.srcObject = null
    running.value = false
    torch.value = undefined
  }

  async function followApp() {
    if (document.hidden) return stop()
    if (starting) return
    starting = true
    problem.value = ''
    try {
      await start()
    } catch (fault) {
      if (!document.hidden) problem.value = (fault instanceof Error && problems[fault.name]) || '相机无法打开'
    }
    starting = false
  }

  async function switchTorch() {
    await track?.applyConstraints({ advanced: [{ torch: !torch.value }] })
    torch.value = !torch.value
  }

  onMounted(() => {
    if (video.value) video.value.poster = blank
    document.addEventListener('visibilitychange', followApp)
    return followApp()
  })
  onBeforeUnmount(() => {
    document.removeEventListener('visibilitychange', followApp)
    stop()
  })

  return { problem, running, torch, switchTorch }
}
