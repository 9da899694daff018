// Prints what the app loads before its first page shows, compressed as a server sends it.
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

const limit = 70

// The home tab and the sign-in page are part of the start's code, so the document names all there is.
const named = readFileSync('dist/index.html', 'utf8').matchAll(
  /(?:src|href)="\.\/(assets\/[^"]+\.(?:js|css))"/g,
)
const files = ['index.html', ...[...named].map(([, file]) => file)]
const size = files.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0) / 1000

console.log(`first load ${size.toFixed(1)} kB in ${files.length} requests (at most ${limit} kB)`)
if (size > limit) process.exit(1)
