/**
 * How a PNG and a GIF begin, whatever they are called. They may stay as they are: a photo's file can tell where it was
 * taken, so all others leave as new JPEGs.
 */
const graphics = [0x89, 0x47]
const smallEnough = 300_000
/** An iPhone draws no larger picture. */
const mostPixels = 16_000_000

/**
 * Returns a picture as it may leave the phone; nothing where the file cannot be read as one. `shortSide` is in pixels:
 * by its long side, a tall screenshot would lose its print.
 */
export async function smallerPicture(file: File, shortSide: number): Promise<File | undefined> {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    const [first = 0] = new Uint8Array(await file.slice(0, 1).arrayBuffer())
    const mayStay = graphics.includes(first)
    if (mayStay && file.size <= smallEnough) return file
    const drawn = await draw(picture, shortSide)
    if (!drawn) return undefined
    return mayStay && file.size <= drawn.size ? file : new File([drawn], 'picture.jpg', { type: drawn.type })
  } catch {
    return undefined
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}

async function draw(picture: HTMLImageElement, shortSide: number) {
  const canvas = document.createElement('canvas')
  try {
    const { naturalWidth: width, naturalHeight: height } = picture
    const scale = Math.min(1, shortSide / Math.min(width, height), Math.sqrt(mostPixels / (width * height)))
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
    // An iPhone keeps the memory of a canvas for as long as it has a size.
    canvas.width = 0
  }
}
