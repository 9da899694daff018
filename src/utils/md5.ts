import { formatNumber } from './text'

type Mix = (b: number, c: number, d: number) => number

/** The four rounds of RFC 1321: how each mixes the state, the order of its words, and how far it turns. */
const rounds: { mix: Mix; step: number; first: number; turns: number[] }[] = [
  { mix: (b, c, d) => (b & c) | (~b & d), step: 1, first: 0, turns: [7, 12, 17, 22] },
  { mix: (b, c, d) => (d & b) | (~d & c), step: 5, first: 1, turns: [5, 9, 14, 20] },
  { mix: (b, c, d) => b ^ c ^ d, step: 3, first: 5, turns: [4, 11, 16, 23] },
  { mix: (b, c, d) => c ^ (b | ~d), step: 7, first: 0, turns: [6, 10, 15, 21] },
]

const constant = (index: number) => Math.floor(2 ** 32 * Math.abs(Math.sin(index + 1)))

/** The MD5 digest of a text, which web crypto does not offer, in 32 hexadecimal digits. */
export function md5(text: string) {
  const bytes = new TextEncoder().encode(text)
  const padded = new Uint8Array(64 * Math.ceil((bytes.length + 9) / 64))
  padded.set(bytes)
  padded[bytes.length] = 0x80
  const words = new DataView(padded.buffer)
  words.setUint32(padded.length - 8, bytes.length * 8, true)

  const state = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476])
  for (let block = 0; block < padded.length; block += 64) {
    let [a = 0, b = 0, c = 0, d = 0] = state
    rounds.forEach(({ mix, step, first, turns }, round) => {
      for (let i = 0; i < 16; i++) {
        const word = words.getUint32(block + 4 * ((step * i + first) % 16), true)
        const sum = (a + mix(b, c, d) + word + constant(16 * round + i)) | 0
        const turn = turns[i % 4] ?? 0
        ;[a, b, c, d] = [d, (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0, b, c]
      }
    })
    ;[a, b, c, d].forEach((value, index) => {
      state[index] = (state[index] ?? 0) + value
    })
  }
  return [...new Uint8Array(state.buffer)].map(byte => formatNumber(byte.toString(16), 2)).join('')
}
