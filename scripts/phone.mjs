// Makes the phone's project from the web bundle: npm run android, npm run ios
// With `built` after the platform, the bundle in dist/ is taken as it is.
import { spawnSync } from 'node:child_process'
import { cpSync, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { drawPictures } from './phonePictures.mjs'
import { projectFiles, withChanges } from './phoneProject.mjs'

const platform = process.argv[2]

/** What goes wrong, the command has said itself. */
function run(command, env = process.env) {
  const { status } = spawnSync(command, { stdio: 'inherit', shell: true, env })
  if (status !== 0) process.exit(status ?? 1)
}

// Capacitor's command line wants Node 22, which npm brings where an older one is at hand.
const node = Number.parseInt(process.versions.node, 10) < 22 ? 'npx --yes --prefer-offline node@22' : 'node'
const cap = `${node} node_modules/@capacitor/cli/bin/capacitor`

if (!existsSync(platform)) {
  // While it finds no web bundle, `add` makes the project only, and does not call for CocoaPods.
  const env = { ...process.env, WEB_BUNDLE: 'none-yet' }
  run(`${cap} add ${platform}${platform === 'ios' ? ' --packagemanager SPM' : ''}`, env)
}

cpSync(`native/${platform}`, platform, { recursive: true })
for (const [file, changes] of Object.entries(projectFiles[platform]))
  writeFileSync(file, withChanges(readFileSync(file, 'utf8'), changes))
await drawPictures(platform)

if (!process.argv.includes('built')) run('npm run build')
run(`${cap} sync ${platform}`)
