/** Hands a file to the browser's downloads. */
export function download(file: Blob, name: string) {
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: name })
  link.click()
  // The browser may still be reading the blob after the click, so its address is kept for a minute
  // before the memory is let go.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

export const dataAddress = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(file)
  })
