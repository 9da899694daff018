import { serverRoot } from '@/settings'
import { upload } from './transport'

/** Uploads a file and answers the address under which the server keeps it. */
export async function storeFile(file: Blob): Promise<string> {
  const { code, data, msg } = JSON.parse(await upload(`${serverRoot}/upload/uploadFile.json`, file))
  if (code !== 0 || !data?.src) throw new Error(msg)
  return data.src
}
