import { computed, shallowRef } from 'vue'
import type { ScanRow } from '@/backend/records/outlet/stock'
import { Failed, ignoreFailed, NoAnswer } from '@/backend/reply'
import { useWrite } from '@/composables/useWrite'
import { inform, whileSending } from '@/host'
import { readScanned } from '@/pages/common/links/readScanned'
import { looseCodes } from './looseCodes'
import { type Holding, tell, useCaseHolding } from './useCaseHolding'
import { useLeaving } from './useLeaving'

interface Options<Case> extends Holding<Case> {
  flag: 1 | 2
  savedCodes(): Promise<string[]>
  /** For codes that the record has, although no row shows them. */
  knows?(code: string): boolean
  /** What is said of an address without a case code. */
  malformed(text: string): string
  askToRemove(code: string): string
}

export type HeldCases = Omit<ReturnType<typeof useHeldCases<ScanRow>>, 'rows' | 'join'>

/** The cases of a form. The server holds each from its scan on; those that are not saved are let go with the page. */
export function useHeldCases<Case extends ScanRow>(options: Options<Case>) {
  const { knows, malformed, askToRemove } = options
  /** The newest first. */
  const rows = shallowRef<Case[]>([])
  const codes = computed(() => rows.value.map(({ code }) => code))
  /** The saved codes that have been taken off the form. */
  const dropped = new Set<string>()
  /** Those that went with their goods: the record has them until it is saved, and the server calls them taken. */
  const displaced = new Set<string>()
  const unsaved = () => rows.value.flatMap(({ id, code }) => (id ? [] : code))

  const loose = looseCodes(options.flag, options.savedCodes)

  /** The server may know a case by another code than the one that was scanned. */
  const scannedAs = new Map<string, string>()
  const session = useCaseHolding(options, loose, (row, code) => {
    scannedAs.set(row.code, code)
    if (!codes.value.includes(row.code)) rows.value = [row, ...rows.value]
  })

  /** What would have to be scanned again if the form was lost, the oldest first. */
  const scanned = () =>
    [...session.waiting.value, ...unsaved().map(code => scannedAs.get(code) ?? code)].reverse()

  /** Tells whether the text was a case that is new to the form. */
  function scan(text: string) {
    if (!text.includes('http')) return
    const scanned = readScanned(text)
    const code = scanned.kind === 'case' && scanned.code
    if (!code) return tell(malformed(text))
    if (codes.value.includes(code) || session.isAsking(code) || knows?.(code))
      return tell(session.refused.get(code) ?? `【${code}】该条码已录入`)
    session.take(code)
    return true
  }

  function drop(gone: string[]) {
    for (const { id, code } of rows.value) if (id && gone.includes(code)) dropped.add(code)
    rows.value = rows.value.filter(({ code }) => !gone.includes(code))
  }

  /** Adds the saved cases that are not on the form yet; those that the user has removed stay away. */
  function join(saved: Case[]) {
    const added = saved.filter(({ code }) => !codes.value.includes(code) && !dropped.has(code))
    rows.value = [...rows.value, ...added]
  }

  /** A saved case counts as such by any `id`; the server knows it by its code. */
  function noteIds(saved: string[]) {
    rows.value = rows.value.map(row => (saved.includes(row.code) ? { ...row, id: row.id ?? 1 } : row))
  }

  /** Goes by what the record holds now: another phone may have removed cases, and a lost save may have come. */
  function keepSaved(saved: string[]) {
    rows.value = rows.value.filter(({ id, code }) => !id || saved.includes(code))
    noteIds(saved)
  }

  /** A row that looks unsaved may be in a record: by a save without an answer, or from another phone. */
  async function release() {
    const gone = unsaved()
    await loose.releaseUnlessSaved(gone)
    drop(gone)
  }

  const { act: remove } = useWrite({
    key: (code: string) => code,
    question: (code: string) => ({ title: '提示', text: askToRemove(code) }),
    loadingText: '删除中',
    send: code => (unsaved().includes(code) ? loose.releaseUnlessSaved([code]) : loose.release([code])),
    // Of an unsaved case the server tells nothing.
    lookUp: async code => !unsaved().includes(code) && !(await options.savedCodes()).includes(code),
    done: (_, code) => drop([code]),
  })

  /** Waits until each scanned case counts or is turned down; fails where the server stays silent. */
  async function settle() {
    if (!session.waiting.value.length || (await whileSending(session.settle(), '正在确认条码'))) return
    tell('还有条码没有得到确认，请稍后重试')
    throw new NoAnswer()
  }

  /** The same before a save, which must not go out without a case that the user has just counted on. */
  async function settleAll() {
    const awaited = session.waiting.value
    await settle()
    const missing = awaited.filter(code => session.refused.has(code))
    if (!missing.length) return
    await inform({ title: '提示', text: `【${missing.join('、')}】没有录入，请核对后再保存或提交` })
    throw new Failed()
  }

  async function releaseUnsaved() {
    await settle()
    await whileSending(release(), '加载中')
  }

  /** Empties the form for other goods. */
  async function clear() {
    await releaseUnsaved()
    for (const code of codes.value) displaced.add(code)
    drop(codes.value)
    session.refused.clear()
  }

  useLeaving({
    exist: () => Boolean(unsaved().length || session.waiting.value.length),
    release: releaseUnsaved,
    async releaseUnseen() {
      if (!loose.canRelease()) return
      await session.settle()
      await release().catch(ignoreFailed)
    },
  })

  function markSaved(saved: string[]) {
    displaced.clear()
    loose.strike(saved)
    noteIds(saved)
  }

  return {
    ...session,
    rows,
    codes,
    displaced,
    unsaved,
    scanned,
    scan,
    remove,
    drop,
    clear,
    join,
    keepSaved,
    settleAll,
    releaseUnsaved,
    markSaved,
  }
}
