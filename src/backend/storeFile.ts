import { serverRoot } from '@/settings'
import { upload, uploadWatched, type Watcher } from './transport'

/** Uploads a file and returns the address under which the server keeps it. */
export async function storeFile(file: Blob, watcher?: Watcher) {
  const url = `${serverRoot}/upload/uploadFile.json`
  return storedAddress(await (watcher ? uploadWatched(url, file, watcher) : upload(url, file)))
}

/** Reads the reply to an upload; throws where the file was not stored. */
export function storedAddress(reply: string): string {
  const { code, data, msg } = JSON.parse(reply)
  if (code !== 0 || !data?.src) throw new Error(msg)
  return data.src
}
