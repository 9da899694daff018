/** How far full-width characters lie behind the plain ones. */
const toWide = 0xfee0

/**
 * Figures as the server reads them. Chinese input methods write them wide and "。" as their point, and numbers that
 * were copied on an iPhone carry unseen marks.
 */
export const plainFigures = (text: string) =>
  text
    .replace(/\p{Cf}/gu, '')
    .replace(/。/g, '.')
    .replace(/[！-～]/g, wide => String.fromCharCode(wide.charCodeAt(0) - toWide))

function correct(event: Event) {
  const { target: field } = event
  if (!(field instanceof HTMLInputElement)) return
  if (!field.matches('[inputmode="numeric"], [inputmode="decimal"], [type="tel"]')) return
  // Fields for whole numbers drop what stands behind a point.
  const plainIn = (text: string) => plainFigures(field.type === 'tel' ? text.replace(/[。．]/g, '') : text)
  const plain = plainIn(field.value)
  if (plain === field.value) return
  // What is written into a field while an input method composes there stands in it twice.
  if (event instanceof InputEvent && event.isComposing) return event.stopPropagation()
  const cursor = plainIn(field.value.slice(0, field.selectionEnd ?? undefined)).length
  field.value = plain
  field.setSelectionRange(cursor, cursor)
  // Not every field asks again when the input method is done.
  if (event.type === 'compositionend') field.dispatchEvent(new Event('input'))
}

/** Sees to it that every field for figures gets plain ones, before the field itself reads them. */
export function correctFigures() {
  addEventListener('input', correct, true)
  addEventListener('compositionend', correct, true)
}
