import { computed, shallowRef } from 'vue'
import type { ScanRow } from '@/backend/records/outlet/stock'
import { ignoreFailed, NoAnswer } from '@/backend/reply'
import { delScanCodeRecord } from '@/backend/stock'
import { useAction } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { ask, onBackPress, onUnload, toast, usePage, whileSending } from '@/host'
import { readScanned } from '@/pages/common/links/readScanned'
import { asUser, getters } from '@/session'
import { looseCodes } from './looseCodes'
import { useScanSession } from './useScanSession'

interface Options<Case> {
  flag: 1 | 2
  /** Has the server hold a case. Returns its row, or nothing once the user knows why it is not taken. */
  hold(code: string): Promise<Case | undefined>
  /** For codes that the record has, although no row shows them. */
  knows?(code: string): boolean
  /** What is said of an address without a case code. */
  malformed(text: string): string
  askToRemove(code: string): string
}

export type HeldCases = Omit<ReturnType<typeof useHeldCases<ScanRow>>, 'rows'>

export const tell = (text: string): undefined => void toast(text, { duration: 2000 })

/** The cases of a form. The server holds each from its scan on; those that are not saved are let go with the page. */
export function useHeldCases<Case extends ScanRow>({
  flag,
  hold,
  knows,
  malformed,
  askToRemove,
}: Options<Case>) {
  const page = usePage()
  /** The newest first. */
  const rows = shallowRef<Case[]>([])
  const codes = computed(() => rows.value.map(({ code }) => code))
  const unsaved = () => rows.value.flatMap(({ id, code }) => (id ? [] : code))

  const loose = looseCodes(flag)
  const tidied = release(loose.strike()).catch(ignoreFailed)

  const session = useScanSession(async code => {
    await tidied
    const row = await hold(code)
    if (!row || codes.value.includes(row.code)) return
    rows.value = [row, ...rows.value]
    loose.add(row.code)
  })

  /** Tells whether the text was a case that is new to the form. */
  function scan(text: string) {
    if (!text.includes('http')) return
    const scanned = readScanned(text)
    const code = scanned.kind === 'case' && scanned.code
    if (!code) return tell(malformed(text))
    if (codes.value.includes(code) || session.isAsking(code) || knows?.(code))
      return tell(`【${code}】该条码已录入`)
    session.take(code)
    return true
  }

  function drop(gone: string[]) {
    rows.value = rows.value.filter(({ code }) => !gone.includes(code))
  }

  async function release(gone: string[]) {
    if (!gone.length) return
    await loose.sendOff(gone, () => asUser(delScanCodeRecord, { code: gone.join(), flag }))
    drop(gone)
  }

  const { act: remove } = useWrite({
    key: (code: string) => code,
    question: (code: string) => ({ title: '提示', text: askToRemove(code) }),
    loadingText: '删除中',
    send: code => release([code]),
  })

  /** Waits until each scanned case counts or is turned down; fails where the server stays silent. */
  async function settle() {
    if (!session.waiting.value.length || (await whileSending(session.settle(), '正在确认条码'))) return
    tell('还有条码没有得到确认，请稍后重试')
    throw new NoAnswer()
  }

  async function releaseUnsaved() {
    await settle()
    await whileSending(release(unsaved()), '加载中')
  }

  let left = false
  const { act: leave } = useAction(async () => {
    if (!(await ask({ title: '提示', text: '当前数据暂未保存，是否返回上一页' }))) return
    try {
      await releaseUnsaved()
    } catch (problem) {
      ignoreFailed(problem)
      // Without a network the page must not become a trap.
      const text = '没有收到答复，已扫的条码可能仍被占用。仍要返回吗？'
      if (!(problem instanceof NoAnswer && (await ask({ title: '提示', text, confirmText: '仍要返回' }))))
        return
    }
    left = true
    page.close()
  })

  onBackPress(() => {
    if (!unsaved().length && !session.waiting.value.length) return false
    leave()
    return true
  })
  // A link or a sign-in may close the page without asking it.
  onUnload(async () => {
    if (left || !getters.getToken()) return
    await session.settle()
    await release(unsaved()).catch(ignoreFailed)
  })

  function markSaved(saved: string[]) {
    rows.value = rows.value.map(row => (saved.includes(row.code) ? { ...row, id: row.id ?? 1 } : row))
  }

  return { ...session, rows, codes, loose, scan, remove, drop, release, settle, releaseUnsaved, markSaved }
}
