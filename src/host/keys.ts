import { watch } from 'vue'
import { enterPopup, topPopup } from '@/platform/focus'
import { openOverlays } from '@/platform/overlay'
import { afterFrame } from '@/platform/system'
import { appName } from '@/startSettings'
import { pressBack } from './back'
import { topPage } from './stack'

/** Vant's rows and choices, which answer a tap and no key. */
const tappedOnly = ['button', 'checkbox', 'radio', 'switch', 'menuitemradio', 'gridcell']
  .map(role => `[role="${role}"]:not(button)`)
  .join()

function press(key: KeyboardEvent) {
  const { target } = key
  if (!(target instanceof HTMLElement) || !target.matches(tappedOnly)) return
  key.preventDefault()
  if (!key.repeat) target.click()
}

const stops = 'a[href], button, input, textarea, select, summary, [tabindex], [contenteditable="true"]'
/** Of a wheel's rows, Tab stops at the chosen one. */
const skipped = ':disabled, .van-picker-column__item:not(.van-picker-column__item--selected)'
/** Of a calendar's days, at the one that a range begins with, and at the one that an arrow has led to. */
const chosenDay = '[class*="calendar__day--start"]'
const isStop = (stop: HTMLElement) => stop.tabIndex >= 0 || stop.matches(`${chosenDay}, :focus`)

/** Moves the focus within the popup on top, from its end to its beginning. */
function tabThroughPopup(key: KeyboardEvent) {
  const popup = topPopup()
  if (!popup) return
  const reachable = [...popup.querySelectorAll<HTMLElement>(stops)].filter(
    stop => isStop(stop) && !stop.matches(skipped) && stop.getClientRects().length,
  )
  const at = reachable.findIndex(stop => stop.matches(':focus'))
  const next = key.shiftKey ? Math.max(at, 0) - 1 : (at + 1) % reachable.length
  key.preventDefault()
  reachable.at(next)?.focus()
}

/** Goes to the next row of a cascader, or turns a wheel by one. */
function stepThroughRows(key: KeyboardEvent) {
  const row = document.activeElement?.closest('li[role]')
  // After a choice the cascader shows its next list, and the focus is still in the one before.
  const next =
    row && !row.closest('[aria-hidden="true"]')
      ? row[key.key === 'ArrowDown' ? 'nextElementSibling' : 'previousElementSibling']
      : topPopup()?.querySelector('[role="tabpanel"][aria-hidden="false"] li')
  if (!(next instanceof HTMLElement)) return stepThroughDays(key)
  const isWheel = next.matches('.van-picker-column__item')
  key.preventDefault()
  next.focus({ preventScroll: isWheel })
  if (isWheel) next.click()
}

const daysAway: Record<string, number> = { ArrowUp: -7, ArrowDown: 7, ArrowLeft: -1, ArrowRight: 1 }

/** Goes through a calendar by days and weeks, from the chosen one on. */
function stepThroughDays(key: KeyboardEvent) {
  const days = [...(topPopup()?.querySelectorAll<HTMLElement>('[role="gridcell"][tabindex]') ?? [])]
  if (!days.length) return
  const at = days.findIndex(day => day.matches(':focus'))
  const next = at < 0 ? days.find(day => day.matches(chosenDay)) : days[at + (daysAway[key.key] ?? 0)]
  key.preventDefault()
  next?.focus()
}

/** Puts a focus that is nowhere on the page: a screen reader says its title, keys scroll it, and Tab goes on in it. */
function enterPage() {
  const body = document.querySelector('.page.on-top .page-body')
  if (!(body instanceof HTMLElement) || topPopup() || document.activeElement?.closest('.page.on-top')) return
  const meanwhile = {
    role: 'region',
    'aria-label': topPage.value?.title || appName,
    tabindex: '-1',
    style: 'outline: 0; box-shadow: none',
  }
  for (const [name, value] of Object.entries(meanwhile)) body.setAttribute(name, value)
  const leave = () => {
    for (const name of Object.keys(meanwhile)) body.removeAttribute(name)
  }
  body.addEventListener('blur', leave, { once: true })
  body.focus({ preventScroll: true })
}

const keys: Record<string, (key: KeyboardEvent) => unknown> = {
  Escape: () => openOverlays() && pressBack(),
  Tab: tabThroughPopup,
  ArrowDown: stepThroughRows,
  ArrowUp: stepThroughRows,
  ArrowLeft: stepThroughDays,
  ArrowRight: stepThroughDays,
  Enter: press,
  ' ': press,
}

function hear(key: KeyboardEvent) {
  // While Chinese is being typed, the keys belong to the input method.
  if (!key.isComposing && !key.defaultPrevented) keys[key.key]?.(key)
}

/** Lets a keyboard do what a finger does, from the `first` key on, which has brought this code. */
export function hearKeys(first: KeyboardEvent) {
  // By then a covered page and its sheets are out of reach, and a page that is back has given the focus back.
  watch([topPage, openOverlays], () => afterFrame(enterPage), { immediate: true })
  // A first Tab has moved the focus by now, perhaps out of the popup.
  if (first.key === 'Tab') enterPopup()
  else hear(first)
  addEventListener('keydown', hear)
}
