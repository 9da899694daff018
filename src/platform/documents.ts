import { download, fetchFile, shareFile } from './localFiles'
import { isNative } from './system'

/** Fetches a document, and tells whether it came. A browser downloads it; a phone offers the apps that show or keep it. */
export async function openDocument(address: string, title: string) {
  const name = `${title}.${/\.(pdf|ofd|png|jpe?g)(?:[?#]|$)/i.exec(address)?.[1] ?? 'pdf'}`
  try {
    await (isNative ? shareFile : download)(await fetchFile(address), name)
    return true
  } catch {
    return false
  }
}
