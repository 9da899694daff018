import { ignoreFailed, NoAnswer } from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { ask, onBackPress, onUnload, usePage } from '@/host'

interface Unsaved {
  exist(): boolean
  /** Lets them go while the user waits. */
  release(): Promise<unknown>
  /** Lets them go when the page is no longer there. */
  releaseUnseen(): Promise<unknown>
}

/** Asks before a form with unsaved cases is left, and lets these go with it. */
export function useLeaving(unsaved: Unsaved) {
  const page = usePage()
  let isReleased = false

  const { act: leave } = useAction(async () => {
    if (!(await ask({ title: '提示', text: '当前数据暂未保存，是否返回上一页' }))) return
    if (!(await releaseOrAsk())) return
    isReleased = true
    page.close()
  })

  /** Without a network the page must not become a trap. */
  async function releaseOrAsk() {
    try {
      await unsaved.release()
      return true
    } catch (problem) {
      ignoreFailed(problem)
      const text = '没有收到答复，已扫的条码可能仍被占用。仍要返回吗？'
      return problem instanceof NoAnswer && ask({ title: '提示', text, confirmText: '仍要返回' })
    }
  }

  onBackPress(() => {
    if (!unsaved.exist()) return false
    leave()
    return true
  })
  // A link or a sign-in may close the page without asking it.
  onUnload(() => !isReleased && unsaved.releaseUnseen())
}
