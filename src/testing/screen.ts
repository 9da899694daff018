/** What the user has before them: the top page, and all that lies over it. */
export const visible = () => [
  ...document.querySelectorAll<HTMLElement>('.page.on-top, #app > :not(main), body > :not(#app)'),
]

export const screenText = () =>
  visible()
    .map(element => element.textContent)
    .join('\n')

/** A browser hands no tap and no key to these. */
export const isDeaf = (element: Element) => Boolean(element.closest('[disabled], [inert]'))

const label = (element: Element) => element.textContent?.trim() || element.getAttribute('aria-label') || ''

/** The innermost things with this text; those that only contain it count when none is it. */
export function findAll(text: string) {
  const all = visible().flatMap(element => [...element.querySelectorAll('*')])
  const innermost = (found: Element[]) =>
    found.filter(one => !found.some(other => other !== one && one.contains(other)))
  const exact = innermost(all.filter(element => label(element) === text))
  return exact.length ? exact : innermost(all.filter(element => label(element).includes(text)))
}

export function find(text: string, nth: number): Element {
  const element = findAll(text).at(nth)
  if (!element) throw new Error(`nothing to tap at “${text}” on\n${screenText()}`)
  return element
}

type Field = HTMLInputElement | HTMLTextAreaElement

const namesOf = (field: Field) => [
  field.placeholder,
  field.getAttribute('aria-label'),
  document.getElementById(field.getAttribute('aria-labelledby') ?? '')?.textContent?.trim(),
  ...[...(field.labels ?? [])].map(label),
]

/** A field by its placeholder or its label. */
export function findField(name: string, nth: number): Field {
  const fields = visible().flatMap(element => [...element.querySelectorAll<Field>('input, textarea')])
  const field = fields.filter(one => namesOf(one).includes(name)).at(nth)
  if (!field)
    throw new Error(`no field “${name}” among ${fields.flatMap(namesOf).filter(Boolean).join(', ')}`)
  return field
}
