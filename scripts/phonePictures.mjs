// Draws the icons and launch screens of the generated projects from assets/icon.svg.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { openBrowser } from './handset.mjs'

/** The colour on which the icon stands. */
export const ground = '#9b1c35'

const folders = { android: 'android/app/src/main/res', ios: 'ios/App/App/Assets.xcassets' }

/** How a picture is drawn, by its name: the icon's part of the width, its corners, and what is around it. */
const looks = [
  [/splash/i, { part: 40, corners: 0, around: ground }],
  [/foreground/, { part: 67, corners: 0, around: ground }],
  [/round/, { part: 100, corners: 50, around: 'transparent' }],
  [/ic_launcher/, { part: 100, corners: 20, around: 'transparent' }],
  [/AppIcon/, { part: 100, corners: 0, around: ground }],
]

/** Every picture that a new project brings is drawn anew in its own size. */
export async function drawPictures(platform) {
  const icon = readFileSync('assets/icon.svg').toString('base64')
  const browser = await openBrowser()
  const page = await browser.newPage()
  for (const name of readdirSync(folders[platform], { recursive: true })) {
    const [, look] = looks.find(([pattern]) => name.endsWith('.png') && pattern.test(name)) ?? []
    if (!look) continue
    const path = join(folders[platform], name)
    const header = readFileSync(path)
    await page.setViewportSize({ width: header.readUInt32BE(16), height: header.readUInt32BE(20) })
    await page.setContent(`<body style="display:grid;place-items:center;height:100vh;margin:0;background:${look.around}">
      <img src="data:image/svg+xml;base64,${icon}" style="width:${look.part}vmin;border-radius:${look.corners}%">`)
    await page.screenshot({ path, omitBackground: look.around === 'transparent' })
  }
  await browser.close()
}
