import { serverRoot } from '@/settings'
import { upload } from './transport'

/** Uploads a file and answers the address under which the server keeps it. */
export const storeFile = async (file: Blob) =>
  storedAddress(await upload(`${serverRoot}/upload/uploadFile.json`, file))

/** Reads the reply to an upload; throws where the file was not stored. */
export function storedAddress(reply: string): string {
  const { code, data, msg } = JSON.parse(reply)
  if (code !== 0 || !data?.src) throw new Error(msg)
  return data.src
}
