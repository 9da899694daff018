/** What the sections of the panel are written with. */
import { codeAddress } from './codes'
import { type Code, text } from './core'

export const safe = (value: unknown) => text(value).replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)

export const note = (words: string) => `<p>${safe(words)}</p>`

const row = (tag: string, cells: unknown[]) =>
  `<tr>${cells.map(cell => `<${tag}>${safe(cell)}</${tag}>`).join('')}</tr>`

export const table = (heads: string[], rows: unknown[][]) =>
  `<table>${row('th', heads)}${rows.map(cells => row('td', cells)).join('')}</table>`

/** The address that opens a page of the app as a person, or as a guest where none is named. */
export function openAs({ phone = '', userId = 0 }, page: string) {
  const person = userId ? `userId=${userId}` : `phone=${phone}`
  return `/sandbox/open?${person}&page=${encodeURIComponent(page)}`
}

const figure = ({ text, label, kind = 'qr' }: Code) =>
  `<figure><img loading="lazy" alt="" src="${safe(codeAddress(kind, text))}">
<figcaption>${safe(label)}<br><code>${safe(text)}</code></figcaption></figure>`

/** Codes to scan from the screen, or to copy. */
export const codeSheet = (codes: Code[]) => `<div class="codes">${codes.map(figure).join('')}</div>`
