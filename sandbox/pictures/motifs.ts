/** Full-colour drawings of things, by their English emoji names: "teapot", "steaming-bowl". */
import { createRequire } from 'node:module'

const read = createRequire(import.meta.url)

/** Large, so it is read when the first picture is drawn. */
const drawings = (): Record<string, { body: string }> =>
  read('@iconify-json/fluent-emoji-flat/icons.json').icons

const { categories }: { categories: Record<string, string[]> } = read(
  '@iconify-json/fluent-emoji-flat/metadata.json',
)
const names = new Set(Object.values(categories).flat())

export const isMotif = (name: string) => names.has(name)

/** Draws a motif around a centre; nothing where there is none of that name. */
export function motif(name: string | undefined, x: number, y: number, size: number, turn = 0) {
  if (!name || !isMotif(name)) return ''
  const place = `translate(${x} ${y}) rotate(${turn}) scale(${size / 32}) translate(-16 -16)`
  return `<g transform="${place}">${drawings()[name]?.body}</g>`
}
