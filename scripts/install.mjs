// Brings a fresh clone to the point where everything runs: packages, and a browser where one is asked for.
import { execSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { findChromium } from './chromium.mjs'

const { engines } = JSON.parse(readFileSync('package.json', 'utf8'))
const oldest = engines.node.replace('>=', '')
if (oldest.localeCompare(process.versions.node, 'en', { numeric: true }) > 0) {
  console.error(`Please use Node ${oldest} or newer. This is Node ${process.versions.node}.`)
  process.exit(1)
}

const run = command => execSync(command, { stdio: 'inherit' })

const mark = 'node_modules/.installed'
const lock = readFileSync('package-lock.json', 'utf8')
if (!existsSync(mark) || readFileSync(mark, 'utf8') !== lock) {
  run('npm ci --no-audit --no-fund')
  writeFileSync(mark, lock)
}

/** Debian's packages for what is missing: the browser itself, and Chinese type for the pictures it takes. */
const wanted = {
  chromium: findChromium(),
  'fonts-noto-cjk': spawnSync('fc-list', [':lang=zh']).stdout?.length,
}
const missing = Object.keys(wanted).filter(name => !wanted[name])
if (process.argv.includes('browser') && missing.length) {
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get'))
    run(`apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq ${missing.join(' ')}`)
  else if (!findChromium()) {
    console.error('Please install Chromium, or name your browser in the setting CHROMIUM.')
    process.exit(1)
  }
}
