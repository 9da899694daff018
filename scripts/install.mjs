// Brings a fresh clone to the point where everything runs: packages, and Chromium where a browser is asked for.
import { execFileSync, execSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const mark = 'node_modules/.installed'
const lock = readFileSync('package-lock.json', 'utf8')
if (!existsSync(mark) || readFileSync(mark, 'utf8') !== lock) {
  execSync('npm ci --no-audit --no-fund', { stdio: 'inherit' })
  writeFileSync(mark, lock)
}

if (process.argv.includes('browser')) {
  const { findChromium } = await import('./chromium.mjs')
  if (!findChromium()) {
    if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
      execSync('apt-get update -qq', { stdio: 'inherit' })
      execFileSync('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk'], { stdio: 'inherit' })
    } else {
      console.error('Please install Chromium, or name your browser in the setting CHROMIUM.')
      process.exit(1)
    }
  }
}
