// Prints what the app loads before its first page shows, compressed as a server sends it.
import { readdirSync, readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

// Each page adds its row to the start, and may: the limit is there for the start's own code.
const pages = readdirSync('dist/ahead', { recursive: true }).filter(name => name.endsWith('.json')).length
const limit = 64.5 + 0.02 * pages

// The home tab and the sign-in page are part of the start's code, so the document names all there is.
const named = readFileSync('dist/index.html', 'utf8').matchAll(
  /(?:src|href)="\.\/(assets\/[^"]+\.(?:js|css))"/g,
)
const files = ['index.html', ...[...named].map(([, file]) => file)]
const size = files.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0) / 1000

console.log(`first load ${size.toFixed(1)} kB in ${files.length} requests (at most ${limit.toFixed(1)} kB)`)
if (size > limit) process.exit(1)
