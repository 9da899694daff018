/*
 * Plays clicks with set times and places on real buttons and reads back, in order, whose handlers
 * ran. Each case starts a guard of its own through one helper, with a first tap at 0 ms. A text
 * missing from the result is a click that the guard stopped before it reached its button.
 */
import { expect, onTestFinished, test } from 'vitest'
import { guardDoubleTaps } from './doubleTap'

type Tap = [button: string, ms: number, x: number]

/** Returns the buttons that hear these taps. Each is 40 px wide; "邻" lies beside the others. */
function heard(taps: Tap[], parent = document.body) {
  onTestFinished(guardDoubleTaps())
  const buttons = new Map<string, HTMLElement>()
  const pressed: string[] = []
  for (const [text, ms, clientX] of taps) {
    const button = buttons.get(text) ?? parent.appendChild(document.createElement('button'))
    buttons.set(text, button)
    button.textContent = text
    button.onclick = () => pressed.push(text)
    button.getBoundingClientRect = () => new DOMRect(text === '邻' ? 40 : 0, 0, 40, 40)
    // The guard passes over clicks whose `detail` is 0, so these carry 1.
    const tap = new MouseEvent('click', { bubbles: true, detail: 1, clientX, clientY: 20 })
    button.dispatchEvent(Object.defineProperty(tap, 'timeStamp', { value: ms }))
  }
  for (const button of buttons.values()) button.remove()
  return pressed.join(' ')
}

test.each<[string, second: Tap, heard: string]>([
  ['on what has come under the finger is dropped', ['支付', 180, 32], '确认'],
  ['half a second later counts', ['支付', 500, 32], '确认 支付'],
  ['on the same button counts', ['确认', 100, 32], '确认 确认'],
  ['on the key beside it counts', ['邻', 100, 44], '确认 邻'],
  ['at another place counts', ['支付', 100, 2], '确认 支付'],
])('a second tap %s', (_, second, expected) => {
  // The first tap is at x = 34. One at 32 is 2 px off and dropped after 180 ms, but not after 500,
  // since the gap must stay below that. 44 lies past the box's right edge of 40, and 2 is 32 px
  // off, more than the 24 allowed.
  expect(heard([['确认', 0, 34], second])).toBe(expected)
})

test('on a keyboard, the key that has come under the finger counts', () => {
  const keyboard = document.body.appendChild(document.createElement('div'))
  keyboard.toggleAttribute('data-keyboard')
  const province: Tap = ['浙', 0, 34]
  expect(heard([province, ['A', 180, 32]], keyboard)).toBe('浙 A')
})
