import { type Component, computed, shallowReactive, shallowRef } from 'vue'
import { toast } from './feedback'
import { type Query, queryText, readAddress, type Values } from './query'

export interface PageRow {
  path: string
  /** A page without a title shows the app's name; one with an empty title shows none. */
  title?: string
  component: () => Promise<{ default: Component }>
  /** What tells this page from others that are shown by the same component. */
  props?: Record<string, unknown>
  tab?: boolean
  ownBar?: boolean
  pullDown?: boolean
  noBounce?: boolean
  fadesIn?: boolean
  /** Neither an arrow nor the phone's back key leads away from it. */
  noBack?: boolean
  /** A guest is asked to sign in, and the page is set up only after that. */
  needsUser?: boolean
  /** Opens also while a session has expired. All else that its pages open waits until their user is back. */
  forSigningIn?: boolean
}

export interface Page {
  readonly key: number
  readonly row: PageRow
  readonly query: Query
  title: string | undefined
  /** What the page below handed over when it opened this one: records that no address could carry. */
  readonly given: Values
  /**
   * What the user writes in its forms, by the names of their fields. It is stored where the app may end: while a picture
   * is chosen, behind another app, and where code is lost. So it holds no secrets.
   */
  readonly forms: Record<string, object>
  /** How many of its changes are on their way; meanwhile it takes no taps and cannot be left. */
  sending: number
  /** It closes by itself in a moment, so nothing on it can be tried again. */
  isLeaving?: boolean
  /** Closes this page and no other, also when it is covered. Does nothing once it is closed. */
  close(): void
  listeners: { [Name in keyof Listeners]: Set<Listeners[Name]> }
  /** What the share button in the title bar shares; a page without it has no such button. */
  card?: () => ShareCard
  /** The page's own buttons at the right of the title bar. */
  tools?: BarTool[]
}

export interface BarTool {
  label: string
  /** An outline within 24 × 24. */
  icon: string
  press(): unknown
}

export interface ShareCard {
  title: string
  path: string
}

export interface Listeners {
  /** Returns true to keep the page open. */
  backPress: () => boolean | undefined
  pullDown: () => unknown
  reachBottom: () => unknown
  scroll: (top: number) => unknown
  retry: () => unknown
}

const rows = new Map<string, PageRow>()
/** The tab pages opened so far; they live on while another tab shows. */
const tabs = shallowReactive(new Map<string, Page>())

/** The open pages; the last one is on top. */
export const stack = shallowRef<readonly Page[]>([])
/** The page that lies under this one, if any. */
export const pageBelow = (page: Page): Page | undefined => stack.value[stack.value.indexOf(page) - 1]

/** The place of the sign-in page that an expired session has opened, or -1. */
const interruption = () => stack.value.findIndex(({ given }) => 'expiredUser' in given)

/** Whether a page lies below the sign-in page because its session has expired. It goes on later, as it was left. */
export function isInterrupted(page: Page) {
  const above = interruption()
  return above >= 0 && !stack.value.slice(above).includes(page)
}

/** What interrupted pages were about to open. */
let waiting: (() => unknown)[] = []

/** The page whose timer is running. Without one, it is the top page that moves. */
let mover: Page | undefined

/** What `run` opens at once goes above this page, or in its place, but beneath what has come to lie over it. */
export function moveFrom(page: Page, run: () => unknown) {
  mover = page
  try {
    return run()
  } finally {
    mover = undefined
  }
}

export const topPage = computed(() => stack.value.at(-1))
export const livingPages = computed(() => [...new Set([...tabs.values(), ...stack.value])])
export const tabRows = () => [...rows.values()].filter(row => row.tab)

/** The last kind of navigation, which chooses the transition. */
export const lastMove = shallowRef<'push' | 'back' | 'swap'>('swap')

let home = ''
let lastKey = 0

export function registerPages(registry: PageRow[]) {
  rows.clear()
  tabs.clear()
  stack.value = []
  for (const row of registry) rows.set(row.path, row)
  home = registry[0]?.path ?? ''
}

export const openPage = (address: string, query?: Values, given?: Values) =>
  enter(address, query, 'push', (page, below) => [...below, page], given)

export const replacePage = (address: string, query?: Values, given?: Values) =>
  enter(
    address,
    query,
    'swap',
    (page, below) => {
      const replaced = below.at(-1)
      if (replaced) tabs.delete(replaced.row.path)
      return [...below.slice(0, -1), page]
    },
    given,
  )

export const relaunch = (address: string, query?: Values) =>
  enter(address, query, 'swap', page => {
    tabs.clear()
    return [page]
  })

/** Closes all pages but the one on top: they are another user's. */
export function forgetPages() {
  tabs.clear()
  waiting = []
  lastMove.value = 'swap'
  stack.value = stack.value.slice(-1)
}

/** Shows a tab. `afresh` drops what the tabs have shown so far, for another user. */
export function switchTab(address: string, { afresh = false } = {}) {
  if (afresh) forgetPages()
  return enter(address, undefined, 'swap', page => [page])
}

const mallHome = '/pages/index/main'
const mallPaths = /^\/(packages[A-Z]\/|pages\/\w+\/main$)/

/** Where "back" leads from a page that has none below it. */
function homeOf(path = '') {
  return mallPaths.test(path) && path !== mallHome && rows.has(mallHome) ? mallHome : home
}

/** A home with nothing below it: from here the phone's back key leaves the app. */
export const isLastHome = ({ row }: Page) =>
  Boolean(row.tab) || (stack.value.length === 1 && row.path === mallHome)

/** Where the lowest page stands in the browser's history. After a reload, the pages below it are known only there. */
export const lowestEntry = shallowRef(0)

/** Closes pages; the last one makes way for what the history has below it, the mall's home or the home tab. */
export function goBack(steps = 1) {
  if (stack.value.length <= 1) {
    const page = topPage.value
    if (!page || !lowestEntry.value) return switchTab(homeOf(page?.row.path))
    // It stays until the history has come to the one below, and a second tap must not lead further.
    page.sending++
    lowestEntry.value = Math.max(0, lowestEntry.value - steps)
    return
  }
  lastMove.value = 'back'
  stack.value = stack.value.slice(0, Math.max(1, stack.value.length - steps))
  for (const move of waiting.splice(0)) move()
}

/** Lets a page read everything again, as pulling it down would. */
export const refreshPage = (page: Page) => Promise.all([...page.listeners.pullDown].map(read => read()))

/** Lets a page load again what it could not load. */
export const retryPage = (page: Page) => Promise.all([...page.listeners.retry].map(read => read()))

export const isPage = (address: string) => rows.has(readAddress(address).path)

export const addressOf = ({ row, query }: Page) => {
  const text = queryText(query)
  return text ? `${row.path}?${text}` : row.path
}

/** Opens a registered page. A tab is always switched to, whichever move was asked for. */
function enter(
  address: string,
  values: Values | undefined,
  move: typeof lastMove.value,
  place: (page: Page, below: readonly Page[]) => readonly Page[],
  given?: Values,
): boolean {
  const { path, query } = readAddress(
    values ? `${address}${address.includes('?') ? '&' : '?'}${queryText(values)}` : address,
  )
  const row = rows.get(path)
  if (!row) {
    toast('没有找到这个页面')
    return false
  }
  if (interruption() > 0 && !row.forSigningIn) {
    waiting.push(() => enter(address, values, move, place, given))
    return true
  }
  if (row.tab) {
    const page = tabs.get(path) ?? createPage(row, query)
    tabs.set(path, page)
    lastMove.value = 'swap'
    stack.value = [page]
  } else {
    // On an empty screen there is nothing to slide over.
    lastMove.value = stack.value.length ? move : 'swap'
    const end = (mover && stack.value.indexOf(mover) + 1) || stack.value.length
    stack.value = [
      ...place(createPage(row, query, given), stack.value.slice(0, end)),
      ...stack.value.slice(end),
    ]
  }
  return true
}

function createPage(row: PageRow, query: Query, given: Values = {}): Page {
  const listeners: Page['listeners'] = {
    backPress: new Set(),
    pullDown: new Set(),
    reachBottom: new Set(),
    retry: new Set(),
    scroll: new Set(),
  }
  const page: Page = {
    key: ++lastKey,
    row,
    query,
    title: row.title,
    given,
    forms: {},
    sending: 0,
    listeners,
    close() {
      if (topPage.value?.key === page.key) goBack()
      else stack.value = stack.value.filter(({ key }) => key !== page.key)
    },
  }
  return shallowReactive(page)
}
