// Makes the phone's project from the web bundle: npm run android, npm run ios
import { execSync } from 'node:child_process'
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { drawPictures } from './phonePictures.mjs'
import { projectFiles } from './phoneProject.mjs'

const platform = process.argv[2]
const run = command => execSync(command, { stdio: 'inherit' })

if (!existsSync(platform)) {
  // While there is no web bundle, `add` makes the project only, and does not call for CocoaPods.
  rmSync('dist', { recursive: true, force: true })
  run(`npx cap add ${platform}${platform === 'ios' ? ' --packagemanager SPM' : ''}`)
}

for (const [file, changes] of Object.entries(projectFiles[platform])) {
  let text = readFileSync(file, 'utf8')
  for (const [made, wanted] of changes) {
    if (!text.includes(wanted)) text = text.replace(made, wanted)
    if (!text.includes(wanted)) throw new Error(`${file} has no ${made} to change`)
  }
  writeFileSync(file, text)
}
await drawPictures(platform)

run('npm run build')
run(`npx cap sync ${platform}`)
