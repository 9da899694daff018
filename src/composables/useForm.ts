import type { FieldType } from 'vant'
import { reactive } from 'vue'
import { NoAnswer } from '@/backend/reply'
import { toast, usePage } from '@/host'
import { assign } from '@/utils/assign'
import { provideUploads } from './uploads'
import { useAction } from './useAction'
import { useTimers } from './useTimers'
import { useWrite, type Write } from './useWrite'

/** A line of text in a form. */
export interface Field<Key extends string = string> {
  key: Key
  label: string
  type?: FieldType
  /** By default "请输入" and the label. */
  placeholder?: string
  maxlength?: number
  /** Puts right what is typed or pasted. */
  formatter?: (typed: string) => string
  unit?: string
  /** What the user is told while it is empty; a field without it may stay so. */
  missing?: string
}

interface Options<Values, Result, Found> extends Write<[values: Values], Result, Found> {
  values: Values
  /** The fields that `FormPage` draws. */
  fields?: readonly Field<keyof Values & string>[]
  /** What is wrong, in the order in which the user is told, after the empty `fields`: `[!name && '请填写姓名']`. */
  checks?(values: Values): unknown[]
  /** How long the thanks are read before the page closes, in ms; off for a form that stays, or leaves by `done`. */
  leaveAfter?: number | false
  /**
   * Whether its text is there again where the app has ended meanwhile. By default not for a form that stays: it mostly
   * lies in a sheet, which is closed when its page opens again.
   */
  isKept?: boolean
  /** What is never kept: passwords, codes, numbers of bank accounts and identity cards. */
  secrets?: readonly (keyof Values)[]
}

export type Form = Pick<ReturnType<typeof useForm<object, unknown>>, 'submit' | 'busy' | 'spent'> & {
  values: object
  fields: readonly Field[]
}

/** A form: it waits for its uploads, checks in order, sends once, thanks and leaves. `FormPage` draws it. */
export function useForm<Values extends object, Result, Found = never>(
  options: Options<Values, Result, Found>,
) {
  const {
    fields = [],
    checks,
    leaveAfter = 1000,
    isKept = leaveAfter !== false,
    secrets = [],
    done,
  } = options
  const page = usePage()
  const { after } = useTimers()
  const uploads = provideUploads()
  const values = reactive(options.values) as Values
  const untouched = new Map(Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]))

  let isSent = false

  /** What the user has written since, unless it leaves or has left: it would be sent a second time. */
  function written() {
    if (isSent || busy.value) return
    const own = Object.entries(values).filter(
      ([key, value]) =>
        untouched.get(key) !== JSON.stringify(value) && !secrets.some(secret => secret === key),
    )
    return Object.fromEntries(own)
  }

  if (isKept) {
    const name = Object.keys(values).join()
    const { [name]: left = {} } = Object(page.given.forms)
    assign(values, left)
    // What the user has emptied stays empty when the server's record comes.
    for (const key of Object.keys(left)) untouched.delete(key)
    page.forms[name] = { toJSON: written }
  }

  const write = useWrite<[Values], Result, Found>({
    once: true,
    ...options,
    send(sent) {
      isSent = true
      return options.send(sent).catch(problem => {
        isSent = problem instanceof NoAnswer
        throw problem
      })
    },
    done(result, sent) {
      if (leaveAfter !== false) after(leaveAfter, page.close)
      return done?.(result, sent)
    },
  })

  const { act: submit, busy } = useAction(async () => {
    if (!(await uploads.areStored())) return
    const empty = fields.map(({ key, missing }) => !String(values[key] ?? '').trim() && missing)
    const complaint = [...empty, ...(checks?.(values) ?? [])].find(Boolean)
    if (complaint) return toast(String(complaint))
    // A look-up after a lost answer must search for what was sent, not for what has been typed since.
    return write.act(JSON.parse(JSON.stringify(values)))
  })

  /** Puts in what the server has, where the user has changed nothing meanwhile. */
  function fill(stored: Partial<Values>) {
    for (const [key, value] of Object.entries(stored)) {
      if (value === undefined || JSON.stringify(Reflect.get(values, key)) !== untouched.get(key)) continue
      Reflect.set(values, key, value)
      untouched.set(key, JSON.stringify(value))
    }
  }

  return { values, fields, submit, fill, uploads, busy, spent: write.spent }
}
