/*
 * Serves pages that are built from widgets, and the rows those widgets show. A page's definition
 * goes out first, mostly without rows; each widget or category tab then asks for its own by id.
 * The id is resolved to a template, whose kind picks the source of the rows, and they are cut to a
 * page or to the first few. An id from an earlier revision of the page is refused, which tells the
 * app that the page has changed.
 */
import { type Call, type Handlers, number, page, type Samples, text } from '../../../core'
import { picture } from '../../../picture'
import { flashSales, groupBuys, underTabs } from '../../activities/deals/deals'
import { malls } from '../../common/malls/malls'
import { customerPhone } from '../../common/people/accounts'
import { contents, tabContents } from './contents'
import { definitionOf, templateOf } from './definitions'
import { adverts, frameworkIds, welcome } from './links'

export const panelTitle = '商场首页与装修'

/** A definition brings the rows of these kinds along; the others are asked for theirs. */
const comeFilled = ['mall', 'park', 'search']

/** A tab's id is its widget's, followed by its place. */
const tabsPerWidget = 10

/**
 * Sends the rows as `array` and keeps `only` back, since it serves just to filter on this side.
 * Tab ids are derived here: widget 100016 has the tabs 1000160, 1000161 and so on. An eleventh tab
 * would run into the ids of the next widget.
 */
function templateView({ rows, only, ...item }: ReturnType<typeof templateOf>) {
  const isCategory = item.templateId === 'category'
  const array = isCategory ? rows?.map((tab, nth) => ({ ...tab, id: item.id * tabsPerWidget + nth })) : rows
  return { ...item, array }
}

/** A page of the full list, or the widget's first rows. */
function wanted<Row>(rows: Row[], { params }: Call) {
  if (text(params.pageFlag) === 'true') return page(rows, params)
  // A count of zero becomes undefined, so the whole list is sent. The total is that of the full
  // list, not of the slice.
  return { dataList: rows.slice(0, number(params.count) || undefined), totalCount: rows.length }
}

/** Of the car parks only one shows adverts. */
const parkingAdverts = { type: 8, marketId: 62 }

/**
 * Type 8 with any market but 62 gets an empty list, even for a new user, because that test comes
 * first.
 */
function advertsFor({ type, marketId, newUser }: Record<string, unknown>) {
  if (number(type) === parkingAdverts.type && number(marketId) !== parkingAdverts.marketId) return []
  return newUser ? [welcome] : adverts
}

export const handlers: Handlers = {
  '/framework/getHomePageMarketList.json': () => ({ marketList: malls() }),
  '/framework/getFramework.json'({ params }) {
    const { name, hasAdvert, templates } = definitionOf(number(params.frameworkId), params.marketId)
    // A null array marks a widget whose rows must still be fetched.
    const templateList = templates
      .map(templateView)
      .map(item => (comeFilled.includes(item.templateId) ? item : { ...item, array: null }))
    return { framework: { frameworkName: name, playScreen: hasAdvert ? 0 : 1, templateList } }
  },
  '/framework/getTemplateDetail.json': ({ params }) => ({
    template: templateView(templateOf(params.templateId, params.marketId)),
  }),
  '/framework/pageFrameworkList.json'(call) {
    const { templateId, marketId, seckillFlag, groupBuyingFlag, endTime, status, count } = call.params
    // This lookup comes before the sale branches, so an outdated widget id is refused there too.
    const template = templateOf(templateId, marketId)
    const most = number(count) || undefined
    if (number(seckillFlag)) {
      const sales = flashSales(endTime, status)
      return { ...wanted(sales, call), data: underTabs(sales, 'list', most) }
    }
    if (number(groupBuyingFlag)) return { dataList: underTabs(groupBuys(), 'groupBookingList', most) }
    // A kind that has no entry in contents gives an empty list rather than an error.
    return { ...wanted(contents[template.templateId]?.(template, call) ?? [], call), title: template.title }
  },
  '/framework/getCatalogDetail.json'(call) {
    const { id, childType } = call.params
    // Called only for its refusal: tab 1000160 leads back to widget 100016, which must still exist
    // in the current revision.
    templateOf(Math.floor(number(id) / tabsPerWidget))
    return { result: wanted(tabContents[text(childType)]?.(number(call.params.mainId), call) ?? [], call) }
  },
  '/index/getPlayScreenIndexImgList.json': ({ params }) => ({
    indexList: advertsFor(params).map(([look, title, subline, to], nth) => ({
      title,
      imgUrl: picture.poster(look, title, subline, nth),
      wechatUrl: text(to),
    })),
  }),
}

const mallPage = `/packagesE/market/main?frameworkId=${frameworkIds.mall}&marketId=54`

export const samples: Samples = () =>
  [
    { address: '/pages/index/main' },
    { address: mallPage },
    { address: `/packagesE/custom/main?frameworkId=${frameworkIds.gallery}`, label: '每种组件的每种样式' },
    { address: `/packagesE/custom/main?frameworkId=${frameworkIds.services}`, label: '全部服务' },
    { address: '/packagesE/integralShop/main' },
    { address: '/packagesA/cityList/main', from: mallPage, label: '在商场页里点城市名' },
    { address: '/packagesE/parking/main' },
    { address: '/packagesF/shopIndex/index?shopId=401' },
  ].map(sample => ({ ...sample, phone: customerPhone }))
