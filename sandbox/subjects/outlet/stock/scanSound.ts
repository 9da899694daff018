import type { Served } from '../../../core'

const rate = 22_050
const length = Math.round(rate * 0.12)

/** A short beep as a WAV file; players go by the content, not by the name. */
function beep() {
  const file = Buffer.alloc(44 + length * 2)
  file.write('RIFF    WAVEfmt ')
  file.write('data', 36)
  // One channel of plain 16-bit samples.
  const fields = {
    4: file.length - 8,
    16: 16,
    20: 0x1_0001,
    24: rate,
    28: rate * 2,
    32: 0x10_0002,
    40: length * 2,
  }
  for (const [place, value] of Object.entries(fields)) file.writeUInt32LE(value, Number(place))
  for (let nth = 0; nth < length; nth++) {
    const fade = Math.min(1, nth / 100, (length - nth) / 600)
    file.writeInt16LE(Math.round(20_000 * fade * Math.sin((2 * Math.PI * 2200 * nth) / rate)), 44 + nth * 2)
  }
  return new Uint8Array(file)
}

export const served: Served = {
  '/oss/static/video/scanCode.mp3': () => ({ type: 'audio/wav', bytes: beep() }),
}
