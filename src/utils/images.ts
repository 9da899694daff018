import { fetchFile } from '@/platform/fetchFile'

async function decode(address: string) {
  const image = new Image()
  image.crossOrigin = 'anonymous'
  image.src = address
  await image.decode()
  return image
}

/** In the installed app `fetch` goes through the phone, which needs no CORS header. */
async function download(address: string) {
  const local = URL.createObjectURL(await fetchFile(address))
  return decode(local).finally(() => URL.revokeObjectURL(local))
}

/** Loads a picture, so that it can be drawn on a canvas that is then saved. */
export async function getImageInfo(address: string) {
  const image = await decode(address).catch(() => download(address))
  return { image, path: address, width: image.naturalWidth, height: image.naturalHeight }
}

/** Records keep several pictures in one text. */
export const picturesIn = (joined?: string) => joined?.split(',').filter(Boolean) ?? []
