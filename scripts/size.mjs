// Prints what the app loads before its first page shows, compressed as a server sends it.
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

const html = readFileSync('dist/index.html', 'utf8')
const manifest = JSON.parse(readFileSync('dist/.vite/manifest.json', 'utf8'))
const files = new Set(
  [...html.matchAll(/(?:src|href)="\.\/(assets\/[^"]+\.(?:js|css))"/g)].map(([, file]) => file),
)

function add(key) {
  const { file, css = [], imports = [] } = manifest[key]
  for (const one of [file, ...css]) files.add(one)
  imports.forEach(add)
}
add('index.html')
const shell = new Set(files)
add('src/pages/signIn/PhoneSignIn.vue')

const size = names =>
  [...names].reduce((sum, name) => sum + gzipSync(readFileSync(`dist/${name}`)).length, 0) / 1000
console.log(
  `shell ${size(shell).toFixed(1)} kB, with the sign-in page ${size(files).toFixed(1)} kB (at most 90)`,
)
if (size(files) > 90) process.exit(1)
