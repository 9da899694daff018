import { fetchFile } from './fetchFile'
import { download } from './localFiles'
import { isNative } from './system'
import { showOutside } from './webView'

/** Shows a document outside the app, or downloads it in a browser; tells whether that worked. */
export async function openDocument(address: string, title: string) {
  const name = `${title}.${/\.(pdf|ofd|png|jpe?g)(?:[?#]|$)/i.exec(address)?.[1] ?? 'pdf'}`
  try {
    if (isNative) await showOutside(address)
    else download(await fetchFile(address), name)
    return true
  } catch {
    return false
  }
}
