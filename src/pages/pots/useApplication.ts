import { ref } from 'vue'
import { toast, usePage } from '@/host'
import { useTimers } from '@/utils/useTimers'

/** Sends an application about money once: further taps do nothing while it is sent and after it succeeded. */
export function useApplication(send: () => Promise<unknown>) {
  const page = usePage()
  const busy = ref(false)
  const { after } = useTimers()

  async function apply() {
    if (busy.value) return
    busy.value = true
    try {
      await send()
    } catch (refusal) {
      busy.value = false
      throw refusal
    }
    toast('提交成功')
    after(1000, () => page.close())
  }

  return { apply, busy }
}
