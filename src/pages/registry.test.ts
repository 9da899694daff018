import { readdirSync, readFileSync } from 'node:fs'
import { posix } from 'node:path'
import { expect, test } from 'vitest'
import { openApp } from '@/testing/openApp'
import { at } from '../../sandbox/core'
import { allSamples } from '../../sandbox/subjects'
import { pageRows } from '../../scripts/pageRows'
import { pages } from './registry'

const paths = pages.map(({ path }) => path)

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter(name => /(?<!\.test)\.(ts|vue)$/.test(name) && !name.startsWith('testing/'))
  .map(name => ({ file: `src/${name}`, code: readFileSync(`src/${name}`, 'utf8') }))

test('each page has one row, which the build reads as the app does', () => {
  expect(paths.filter((path, place) => paths.indexOf(path) !== place)).toEqual([])
  expect(pageRows().map(({ path }) => path)).toEqual(paths)
})

/** They have nothing to show then, and leave. */
const needsQuery = [
  '/packagesB/getDiscount/main',
  '/packagesG/mealItem/main',
  '/packagesH/confirmSureOrder/main',
  '/packagesH/paymentResult/main',
]

/** Without a query they show another title than their row's. */
const otherTitles: Record<string, string> = {
  '/packagesG/groupBuyList/main': '特惠拼团',
  '/packagesG/lotteryList/main': '活动列表',
  '/packagesF/supplierShopInfor/main': '供应商店铺',
  '/packagesF/supplierShopCard/main': '供应商店铺',
  '/packagesD/helpCenter/main': '常见问题',
}

test.each(pages.filter(({ path }) => !needsQuery.includes(path)))(
  '$path opens without a query',
  async ({ path, title, ownBar }) => {
    const app = await openApp(path)
    expect(app.path()).toBe(path)
    if (!ownBar && title) expect(app.text()).toContain(otherTitles[path] ?? title)
  },
)

// Samples may name records that are seeded by the clock, so each is read anew in the world that it opens in.
test.each(allSamples().map(({ address }, place) => ({ address, place })))(
  '$address opens with its sample',
  async ({ address, place }) => {
    const { phone } = at(allSamples(), place)
    const app = await openApp(() => at(allSamples(), place).address, { phone })
    expect(app.path()).toBe(address.split('?')[0])
    expect(app.text()).not.toMatch(/没有加载成功|不存在|登录已过期|undefined|NaN/)
  },
)

test('every page path that is written in the code is registered', () => {
  // A text is a page's path when it begins like one, or when it is handed to one of the moves.
  const written =
    /(?:['"`](?=\/(?:pages|packages|subShopPages)\w*\/)|\b(?:openPage|replacePage|relaunch|switchTab)\(\s*['"`])([\w/-]+)(\$\{)?/g
  const unknown = sources.flatMap(({ file, code }) =>
    [...code.matchAll(written)]
      .filter(([, path = '', goesOn]) =>
        goesOn || path.endsWith('/') ? !paths.some(known => known.startsWith(path)) : !paths.includes(path),
      )
      .map(([, path]) => `${file}: ${path}`),
  )
  expect(unknown).toEqual([])
})

test('no subject imports a page of another', () => {
  const pageFiles = pageRows().map(({ file }) => file)
  const subject = (file: string) => file.split('/').slice(2, 4).join('/')
  const crossings = sources.flatMap(({ file, code }) =>
    [...code.matchAll(/(?:from |import\()'(.+?\.vue)'/g)]
      .map(([, name = '']) =>
        name.startsWith('@') ? name.replace('@', 'src') : posix.join(file, '..', name),
      )
      .filter(used => pageFiles.includes(used) && ![subject(used), 'registry.ts'].includes(subject(file)))
      .map(used => `${file}: ${used}`),
  )
  expect(crossings).toEqual([])
})
