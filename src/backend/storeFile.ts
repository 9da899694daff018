import { serverRoot } from '@/settings'
import { isSuccess } from './reply'
import { upload, uploadWatched, type Watcher } from './transport'

/** Uploads a file and returns the address under which the server keeps it. */
export async function storeFile(file: Blob, watcher?: Watcher) {
  const url = `${serverRoot}/upload/uploadFile.json`
  return storedAddress(await (watcher ? uploadWatched(url, file, watcher) : upload(url, file)))
}

/** Reads the reply to an upload; throws where the file was not stored. Success comes as a `code`, a `state` or neither. */
export function storedAddress(reply: string): string {
  const { code = 0, state, data, msg } = JSON.parse(reply)
  if (Number(code) !== 0 || !isSuccess({ state }) || !data?.src) throw new Error(msg)
  return data.src
}
