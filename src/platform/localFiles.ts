import { Directory, Filesystem } from '@capacitor/filesystem'
import { Share } from '@capacitor/share'

export async function fetchFile(address: string) {
  const reply = await fetch(address)
  if (!reply.ok) throw new Error(`${address}: ${reply.status}`)
  return reply.blob()
}

/** Hands a file to the browser's downloads. */
export function download(file: Blob, name: string) {
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: name })
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

/** Hands a file to the phone's share sheet, and returns what the user has chosen there, if anything. */
export async function shareFile(file: Blob, path: string) {
  const data = (await dataAddress(file)).replace(/^.*,/, '')
  const { uri } = await Filesystem.writeFile({ path, data, directory: Directory.Cache })
  return Share.share({ files: [uri] }).catch(() => undefined)
}

export const dataAddress = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = reject
    reader.readAsDataURL(file)
  })
