export async function fetchFile(address: string) {
  // An iPhone fetches no address with Chinese letters or spaces as they are.
  const reply = await fetch(new URL(address, location.href).href)
  if (!reply.ok) throw new Error(`${address}: ${reply.status}`)
  return reply.blob()
}

/** Hands a file to the browser's downloads. */
export function download(file: Blob, name: string) {
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: name })
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

export const dataAddress = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(file)
  })
