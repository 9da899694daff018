import { computed, watch } from 'vue'
import type { Id } from '@/backend/records/basics'
import type { StockRecord } from '@/backend/records/outlet/stock'
import {
  Failed,
  ignoreFailed,
  NoAnswer,
  needed,
  noneIfRefused,
  notSentYet,
  quietly,
  whenRefused,
} from '@/backend/reply'
import { useAction } from '@/composables/useAction'
import { useLoaded } from '@/composables/useLoaded'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { inform, usePage, whileSending } from '@/host'
import { type Book, isPending, updateRecordSataus } from './records'
import { tell } from './useCaseHolding'
import type { HeldCases } from './useHeldCases'

interface Options<Stored, Fields> extends Book<Stored> {
  held: HeldCases
  /** Puts a record into the form, without its cases. */
  show(record: Stored, adding: boolean): void
  /** Puts those of its cases into the form that are not there yet. */
  join(record: Stored): void
  /** All that the form shows but its cases, as `show` takes it. */
  shown(): object
  /** What the user has entered, by the names under which the record tells it back. */
  fields(): Fields
  /** What stands in the way of saving, or of submitting. */
  complaint(submitting: boolean): string | false
  save(id: Id): Promise<{ id?: Id }>
  append(id: Id): Promise<unknown>
  appended?(codes: string[]): void
  submit(id: Id): Promise<unknown>
  /** While cases are added to a saved record: how often it is looked at, and how, if not by reading it whole. */
  poll: { every: number; look?(): unknown }
}

const changedElsewhere = '该记录刚在别处修改过，已显示最新内容，请核对后再保存或提交'

export type StockForm = Omit<ReturnType<typeof useStockRecord<StockRecord, object>>, 'stored'>

/** A record of stock-in or stock-out in its form: the mode, saving, adding to it, and submitting. */
export function useStockRecord<Stored extends StockRecord, Fields extends object>(
  options: Options<Stored, Fields>,
) {
  type Draft = { codes: string[]; fields: Fields }
  const { held, codesIn, poll } = options
  const page = usePage()
  const timers = useTimers()
  let id: Id = page.query.id ?? ''
  const type = id ? page.query.type : 'newData'
  const adding = type === 'dataAdd'

  const read = async (id: Id) => needed(await options.read(id))
  const stored = useLoaded(async () => (id ? read(id) : undefined))
  /** The record as the form has last found it on the server. */
  let known: Stored | undefined
  /** What the user had entered when the form and its record were last the same. */
  let lastSaved: string | undefined
  const entered = () => JSON.stringify(options.fields())
  watch(
    () => stored.data,
    record => {
      if (!record) return
      known = record
      options.show(record, adding)
      lastSaved = entered()
      if (!adding) options.join(record)
      scanAgain(codesIn(record))
    },
  )

  // Where the phone has ended the app with the form open, a new record is filled in again, and a saved one is read. What
  // was scanned since is scanned once more.
  const { shown, scanned = [] }: { shown?: Stored; scanned?: string[] } = Object(page.given.forms).stock ?? {}
  function scanAgain(savedCodes: string[]) {
    for (const code of scanned.splice(0)) if (!savedCodes.includes(code)) held.take(code)
  }
  if (shown) options.show(shown, false)
  if (!id) scanAgain([])
  page.forms.stock = {
    toJSON() {
      // New cases must not meet the goods from before, nor a record that may have been made be made again.
      const isChanged = lastSaved && lastSaved !== entered()
      const mayBeMade = others || busy.value
      if (id ? isChanged : mayBeMade) return
      return { shown: id ? undefined : options.shown(), scanned: [...scanned, ...held.scanned()] }
    },
  }

  const look = poll.look ?? stored.load
  if (adding) timers.every(poll.every, () => quietly(look))

  /** A record that was submitted meanwhile can only be viewed, whatever the list knew of it. */
  const open = computed(() => type !== 'view' && (!stored.data || isPending(stored.data)))
  const editable = computed(() => open.value && !adding)
  watch(open, async isOpen => {
    if (isOpen || !held.scanned().length) return
    await inform({ title: '提示', text: '该记录已提交，刚扫的条码没有保存' })
    await held.releaseUnsaved()
  })

  /** After a save, what the server tells of it: it may write a day or a number in its own way. */
  async function noteSaved() {
    known = undefined
    known = await read(id).catch(ignoreFailed)
  }

  /** Whether a record has these values in what the user enters, be they numbers or text. */
  const isAlike = (record: Stored, values: object) =>
    Object.keys(options.fields()).every(
      name => String(Reflect.get(record, name) ?? '') === String(Reflect.get(values, name) ?? ''),
    )

  const ids = async () => (await options.list()).page?.dataList?.map(record => record.id) ?? []
  /** The records that were there before this one was first sent. */
  let others: number[] | undefined

  function holds(record: Stored, { codes, fields }: Draft) {
    const saved = codesIn(record)
    // A case is in one record only, so any of them tells the new one.
    if (!id && codes.length) return codes.some(code => saved.includes(code))
    if (!codes.every(code => saved.includes(code))) return false
    return adding || (saved.length === codes.length && isAlike(record, fields))
  }

  const keeping = useWrite<[Draft], Id, Id | undefined>({
    async send() {
      if (adding) return options.append(id).then(() => id)
      const before = others
      if (!id) others ??= await ids().catch(notSentYet)
      const saved = await options.save(id).catch(
        whenRefused(() => {
          others = before
        }),
      )
      return saved.id ?? Promise.reject(new NoAnswer())
    },
    async lookUp(draft) {
      const candidates = id ? [id] : (await ids()).filter(one => !others?.includes(one))
      return (await Promise.all(candidates.map(read))).find(record => holds(record, draft))?.id
    },
    doneText: adding ? '添加成功！' : '保存成功',
    done(savedId, draft) {
      id = savedId
      // For when the app starts anew at this address.
      page.query.id = String(id)
      lastSaved = JSON.stringify(draft.fields)
      held.markSaved(draft.codes)
      if (!adding) return void noteSaved()
      held.drop(draft.codes)
      options.appended?.(draft.codes)
      look()
    },
  })

  const draft = () => ({ codes: held.codes.value, fields: options.fields() })

  const submitting = useWrite<[Draft], unknown, boolean>({
    async send(whole) {
      if (!(await keeping.act(whole))) throw new Failed()
      return options.submit(id)
    },
    lookUp: async () => !isPending(await read(id)),
    doneText: '提交成功！',
    once: true,
    done() {
      timers.after(1500, () => {
        page.close()
        updateRecordSataus.emit({ id, status: 1 })
      })
    },
  })

  /** A save replaces its record whole, and another phone may have changed or submitted that since it was read. */
  async function joinOthers() {
    const record = await whileSending(read(id).catch(noneIfRefused), '加载中')
    if (!record) return
    held.keepSaved(codesIn(record))
    if (isPending(record) && (!known || isAlike(record, known))) return options.join(record)
    stored.set(record)
    if (isPending(record)) await inform({ title: '提示', text: changedElsewhere })
    else if (!held.unsaved().length) tell('该记录已提交')
    throw new Failed()
  }

  const { act: send, busy } = useAction(async (submit: boolean) => {
    const complaint = options.complaint(submit)
    if (complaint) return tell(complaint)
    await held.settleAll()
    if (id && !adding) await joinOthers()
    if ((submit || adding) && !held.codes.value.length) return tell('请先扫码')
    await (submit ? submitting : keeping).act(draft())
  })

  return { stored, adding, open, editable, send, busy: computed(() => busy.value || submitting.spent.value) }
}
