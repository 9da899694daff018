import { bottle } from './pictures/bottle'
import { seedOf } from './pictures/canvas'
import { icon, icons } from './pictures/icons'
import {
  banner,
  logo,
  mark,
  nobody,
  nothingFound,
  person,
  placeholder,
  receipt,
  shop,
} from './pictures/scenes'

const series = new Map([
  ['/static/goods', bottle],
  ['/static/shops', shop],
  ['/static/people', person],
  ['/static/banners', banner],
  ['/static/receipts', receipt],
])

const single = new Map([
  ['z-logo', logo],
  ['barLogo', mark],
  ['ic_default_head01', nobody],
  ['ic_SearchEmpty', nothingFound],
])

/** The pictures of the object storage, drawn on request. Of the address only the choice of a drawing gets in. */
export function draw(path: string): string | undefined {
  const [, folder = '', name] = /^(.*)\/([^/]+?)(?:\.\w+)?$/.exec(path) ?? []
  if (!name) return undefined
  const lines = icons.get(name)
  if (lines) return icon(lines)
  return (series.get(folder) ?? single.get(name) ?? placeholder)(seedOf(name))
}
