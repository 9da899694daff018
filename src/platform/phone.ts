export function callPhone(number: string) {
  location.href = `tel:${number.replace(/[^\d+*#,]/g, '')}`
}

export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text)
    return true
  } catch {
    return copySelected(text)
  }
}

/** Some web views refuse the clipboard itself, but copy what is selected. */
function copySelected(text: string) {
  const field = document.body.appendChild(document.createElement('textarea'))
  field.value = text
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  return copied
}

/** Opens a web address outside the app. Returns false, and opens nothing, unless it is an https: one. */
export function openOutside(address: string): boolean {
  const allowed = /^https:\/\/[^/]/i.test(address)
  if (allowed) window.open(address, '_blank', 'noopener')
  return allowed
}
