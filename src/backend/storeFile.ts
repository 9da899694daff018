import { warn } from '@/host'
import { smallerPicture } from '@/platform/smallerPicture'
import { serverRoot } from '@/settings'
import { isSuccess } from './reply'
import { upload, uploadWatched, type Watcher } from './transport'

/** Uploads a file and returns the address under which the server keeps it. */
export async function storeFile(file: Blob, watcher?: Watcher) {
  const url = `${serverRoot}/upload/uploadFile.json`
  return storedAddress(await (watcher ? uploadWatched(url, file, watcher) : upload(url, file)))
}

/** The shorter side of a picture, in pixels. Codes and small print on a photo must stay readable. */
const shortSides = { photo: 1536, portrait: 480 }

/** The chosen file is no picture that this phone can read; the user has been told. */
export class Unreadable extends Error {}

interface PictureOptions {
  use?: keyof typeof shortSides
  /** Gives the picture up, so that the next one can leave. */
  signal?: AbortSignal
}

let before: Promise<unknown> = Promise.resolve()

/**
 * Uploads a picture, made small enough for a phone's line. They leave one after the other, in the order in which they
 * were chosen: side by side, all would run out of time.
 */
export function storePicture(file: File, { use = 'photo', signal }: PictureOptions = {}): Promise<string> {
  async function leave() {
    const picture = await smallerPicture(file, shortSides[use])
    if (signal?.aborted) throw new Error('given up')
    if (picture) return storeFile(picture)
    // A field's own toast may follow, that the upload has failed.
    warn('这个文件不是可以读取的图片，请换一张')
    throw new Unreadable()
  }
  const stored = before.then(() => (signal ? untilGivenUp(signal, leave) : leave()))
  before = stored.catch(() => {})
  return stored
}

const untilGivenUp = <Result>(signal: AbortSignal, work: () => Promise<Result>) =>
  new Promise<Result>((resolve, reject) => {
    const giveUp = () => reject(new Error('given up'))
    if (signal.aborted) return giveUp()
    signal.addEventListener('abort', giveUp)
    work().then(resolve, reject)
  })

/** Reads the reply to an upload; throws where the file was not stored. Success comes as a `code`, a `state` or neither. */
export function storedAddress(reply: string): string {
  const { code = 0, state, data, msg } = JSON.parse(reply)
  if (Number(code) !== 0 || !isSuccess({ state }) || !data?.src) throw new Error(msg)
  return data.src
}
