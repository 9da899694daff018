/** What every subject of the sandbox is written with: records, calls, refusals and the clock. */
import { createHash } from 'node:crypto'
import type { Answers, Asks, Calls } from '../src/backend/calls'
import type { Flag } from '../src/backend/records/basics'

export interface Upload {
  name: string
  type: string
  bytes: Uint8Array<ArrayBuffer>
}

export interface Call<Params = Record<string, unknown>> {
  path: string
  params: Params
  files: Upload[]
}

export type Handler = (call: Call) => unknown

/** A record as the server may send it: optional fields may be `null`. */
export type Sent<T> = T extends readonly (infer Row)[]
  ? readonly Sent<Row>[]
  : T extends object
    ? { [Field in keyof T]: Sent<T[Field]> | (undefined extends T[Field] ? null : never) }
    : T

/** A call on one path. What arrives is not to be trusted, and in a query all of it is text. */
export type CallOn<Path extends keyof Calls> = Call<{ [Name in keyof Asks<Path>]?: unknown }>

export type Handlers = {
  [Path in keyof Calls]?: (call: CallOn<Path>) => Sent<Answers<Path>> | Bare
}

/** Something that the chain, its staff or the world does: a button on the panel, and a tool for tests. */
export interface Control {
  /** The words on its button. */
  label: string
  about: string
  /** What to send along: each value becomes a field on the panel, and an empty one is not sent. */
  example?: object
  /** For fields that take one of a few values: those values, each with its words. */
  choices?: Record<string, Record<string, string>>
  run: Handler
}
export type Controls = Record<string, Control>

/** Whether a control was told yes; so it is unless its box was unticked. */
export const isTicked = (value: unknown) => text(value) !== 'false'

/** Of the records that a control may take, the newest first: the one with the given id, or else the newest. */
export const chosenIn = <Row extends { id: number }>(rows: Row[], id: unknown) =>
  rows.find(row => !id || row.id === number(id))

/** A page of the app with a seeded record to show, and the person it belongs to. */
export interface Sample {
  address: string
  /** By default the first outlet's owner. */
  phone?: string
  /** What tells it from other samples of the same page. */
  label?: string
  /** The page to begin on, for one that lives on what another hands over; the label says what to tap there. */
  from?: string
}
export type Samples = () => Sample[]

/** A code that the world shows or prints somewhere. */
export interface Code {
  text: string
  label: string
  kind?: 'qr' | 'bar'
}

/** Codes by their headings: the panel draws them, and the app's scanner offers them in place of a camera. */
export type Scannable = Record<string, () => Code[]>

/** Sections of the panel by their headings; each draws its markup when the panel is opened. */
export type Panel = Record<string, () => string>

/** A picture in SVG, a page in HTML, or any other file. */
export type Content = string | Pick<Upload, 'type' | 'bytes'>

/** Files by the beginning of their addresses; each is given the rest, and the longest beginning wins. */
export type Served = Record<string, (rest: string) => Content | undefined | Promise<Content | undefined>>

/** A part of the sandbox's world: seeded when first asked for, and anew after a reset. */
export function part<T>(seed: () => T): () => T {
  let value: T | undefined
  resets.push(() => {
    value = undefined
  })
  return () => {
    value ??= seed()
    return value
  }
}

const resets: (() => void)[] = []

export function resetWorld() {
  for (const reset of resets) reset()
}

/** Answers with `state` and `msg` in place of data. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly state: number | string = 402,
    readonly data?: unknown,
  ) {
    super(message)
  }
}

export function refuse(message: string, state?: number | string): never {
  throw new Refusal(message, state)
}

/** A reply body that does not follow the usual {state, msg, data}. */
export class Bare {
  constructor(readonly body: unknown) {}
}

export const text = (value: unknown) => (value === undefined || value === null ? '' : String(value))
export const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
export const number = (value: unknown) => Number(text(value)) || 0

const clock = part(() => ({ ahead: 0 }))

export const now = () => new Date(Date.now() + clock().ahead)

export function setClock(to: Date) {
  clock().ahead = to.getTime() - Date.now()
}

const agenda = part((): { due: number; work: () => void }[] => [])

/** Schedules server work `ms` from now. Work that is refused by then is skipped. */
export function later(ms: number, work: () => void) {
  agenda().push({ due: now().getTime() + ms, work })
  agenda().sort((one, other) => one.due - other.due)
}

/** Does the work that has come due, each piece with the clock at its own time. Every call begins with this. */
export function catchUp() {
  const { ahead } = clock()
  for (let [next] = agenda(); next && next.due <= now().getTime(); [next] = agenda()) {
    agenda().shift()
    setClock(new Date(next.due))
    try {
      next.work()
    } catch (problem) {
      if (!(problem instanceof Refusal)) throw problem
    } finally {
      clock().ahead = ahead
    }
  }
}

const two = (value: number) => String(value).padStart(2, '0')

export const day = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`

export const moment = (date: Date) =>
  `${day(date)} ${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}`

export const daysAgo = (days: number, hour = 10, minute = 0) => {
  const date = now()
  date.setDate(date.getDate() - days)
  date.setHours(hour, minute, 0, 0)
  return date
}

/** Money is reckoned in fen and shown in yuan. */
export const fen = (yuan: unknown) => Math.round(number(yuan) * 100)
export const yuan = (amount: number) => Math.round(amount) / 100

/** Returns a row that a seed depends on; throws if it is missing. */
export function at<T>(rows: readonly T[], index: number): T {
  const row = rows.at(index)
  if (row === undefined) throw new Error(`no row ${index} among ${rows.length}`)
  return row
}

/** Returns the rows with those that `isOwn` picks in front; both parts keep their order. */
export const ownFirst = <T>(rows: T[], isOwn: (row: T) => boolean) => [
  ...rows.filter(isOwn),
  ...rows.filter(row => !isOwn(row)),
]

export const flag = (isSo: unknown): Flag => (isSo ? 'Y' : 'N')

export const sum = <T>(rows: T[], of: (row: T) => number) => rows.reduce((total, row) => total + of(row), 0)

/**
 * Lifelike numbers for seeds, below `sides` and the same at every start. Each record has its own, by its id or
 * name, so that one more record changes no other.
 */
export function dice(key: number | string) {
  const start = typeof key === 'number' ? key : createHash('md5').update(key).digest().readUInt32BE()
  let last = (start * 7919 + 1) % 2147483647
  return (sides: number) => {
    last = (last * 48271) % 2147483647
    return last % sides
  }
}

/** The rows of one page, in the shape that most paged calls answer with. */
export function page<T>(rows: T[], params: Record<string, unknown>, size = 10) {
  const curPage = number(params.curPage) || 1
  const pageSize = number(params.pageSize) || size
  return {
    curPage,
    pageSize,
    totalCount: rows.length,
    dataList: rows.slice((curPage - 1) * pageSize, curPage * pageSize),
  }
}

const made = part(() => ({ lastId: 100000 }))

/** Ids for records made while the sandbox runs; seeded records bring their own below 100000. */
export const newId = () => ++made().lastId
