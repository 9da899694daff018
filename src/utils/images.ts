/** Loads a picture, so that it can be drawn at once. */
export async function getImageInfo(address: string) {
  const image = new Image()
  image.crossOrigin = 'anonymous'
  image.src = address
  await image.decode()
  return { image, path: image.src, width: image.naturalWidth, height: image.naturalHeight }
}

/** Records keep several pictures in one text. */
export const picturesIn = (joined?: string) => joined?.split(',').filter(Boolean) ?? []
