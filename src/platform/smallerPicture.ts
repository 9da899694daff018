/** What every browser shows. Photos of other kinds, as newer phones take them, become JPEGs. */
const common = /^image\/(jpeg|png|gif|webp)$/
const smallEnough = 300_000

/** Returns a picture as it may leave the phone; nothing where the file cannot be read as one. */
export async function smallerPicture(file: File, longestSide: number): Promise<File | undefined> {
  const isCommon = common.test(file.type)
  if (isCommon && file.size <= smallEnough) return file
  const drawn = await draw(file, longestSide).catch(() => undefined)
  if (!drawn) return undefined
  return isCommon && file.size <= drawn.size ? file : new File([drawn], 'picture.jpg', { type: drawn.type })
}

async function draw(file: File, longestSide: number) {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    const { naturalWidth: width, naturalHeight: height } = picture
    const scale = Math.min(1, longestSide / Math.max(width, height))
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(width * scale)
    canvas.height = Math.round(height * scale)
    const pen = canvas.getContext('2d')
    if (!pen) return
    // A JPEG has no see-through parts; they would turn black.
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, canvas.width, canvas.height)
    pen.imageSmoothingQuality = 'high'
    pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
    return await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.85))
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}
