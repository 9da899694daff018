/** Finds pages and their widgets. A widget's id tells its page, the page's revision and its place there. */
import { at, type Controls, number, part, refuse, text } from '../../../core'
import { safe } from '../../../markup'
import { findListed } from '../../common/malls/directory'
import { mallRows } from '../../common/malls/mallRows'
import { gallery } from './gallery'
import { frameworkIds } from './links'
import * as pages from './pages'
import { type Definition, richText } from './template'

const homeSize = part<{ widgets?: number }>(() => ({}))

/** A home that was made longer than it is repeats its widgets. */
function home(marketId: number) {
  const usual = pages.home(marketId)
  const { templates } = usual
  const length = homeSize().widgets ?? templates.length
  return { ...usual, templates: Array.from({ length }, (_, nth) => at(templates, nth % templates.length)) }
}

const definitions: Record<number, (marketId: number) => Definition> = {
  [frameworkIds.home]: home,
  [frameworkIds.mall]: pages.mall,
  [frameworkIds.points]: pages.points,
  [frameworkIds.parking]: pages.parking,
  [frameworkIds.gallery]: gallery,
  [frameworkIds.services]: pages.services,
}

/** A shop's page has the shop's id, above this. */
const shopPages = 100_000

export const frameworkIdOfShop = (shopId: number) => shopPages + shopId

/** The notices that the operator has put on top of each page; each one makes a new revision. */
const notices = part(() => new Map<number, string[]>())

const usualMall = 54

export const mallIdOf = (marketId: unknown) =>
  mallRows.find(({ id }) => id === number(marketId))?.id ?? usualMall

const idOf = (frameworkId: number, revision: number, place: number) =>
  (frameworkId * 100 + revision) * 100 + place

export function definitionOf(frameworkId: number, marketId?: unknown) {
  const shop = findListed(frameworkId - shopPages)
  const definition = shop ? pages.shop(shop) : definitions[frameworkId]?.(mallIdOf(marketId))
  if (!definition) refuse('页面不存在或已下线', 400)
  const added = notices().get(frameworkId) ?? []
  const templates = [
    ...added.slice(-1).map(words => richText(`<p>${safe(words)}</p>`, { title: '公告' })),
    ...definition.templates,
  ]
  return {
    ...definition,
    templates: templates.map((template, place) => ({
      ...template,
      id: idOf(frameworkId, added.length, place),
    })),
  }
}

export function templateOf(widgetId: unknown, marketId?: unknown) {
  const id = number(widgetId)
  const { templates } = definitionOf(Math.floor(id / 10_000), marketId)
  return templates.find(template => template.id === id) ?? refuse('页面已发生改变', 400)
}

/** The id of a page's first widget of a kind, or of the one with that title. */
export const widgetId = (frameworkId: number, kindOrTitle: string) =>
  definitionOf(frameworkId).templates.find(({ templateId, title }) =>
    [templateId, title].includes(kindOrTitle),
  )?.id ?? refuse('没有这个组件')

export const controls: Controls = {
  changeDefinition: {
    label: '修改页面装修',
    about:
      '在页面顶部放一条公告；已经打开的页面再请求组件时得到状态 400（10 首页、11 门店、64 积分商城、65 停车、70 和 71 自定义页）',
    example: { frameworkId: frameworkIds.home, notice: '本周六营业至 23:00' },
    run({ params }) {
      const frameworkId = number(params.frameworkId)
      definitionOf(frameworkId)
      notices().set(frameworkId, [...(notices().get(frameworkId) ?? []), text(params.notice) || '页面已更新'])
    },
  },
  resizeHome: {
    label: '改变商场首页的长度',
    about: '让商场首页有这么多组件，比如 7 或 40',
    example: { widgets: 40 },
    run({ params }) {
      // A widget's id has two digits for its place.
      homeSize().widgets = Math.min(number(params.widgets), 99)
    },
  },
}
