/*
 * Builds what the app shows of a mall from its fixed row, and answers the calls for lists, cities,
 * banners and cinema links. `mallView` joins the row with hours, page link and banners, and the
 * handlers filter or pick from its result. The newest mall is the exception throughout: no hours
 * and a single banner.
 */
import type { WeeklyHours } from '../../../../src/backend/records/common/malls'
import { type Handlers, number, page, refuse, text } from '../../../core'
import { picture } from '../../../picture'
import { mallRows, newMall } from './mallRows'
import { selected } from './selections'
import { mallOf } from './shops'

/**
 * From mall id to cinema id; malls 1 and 54 share cinema 1.
 */
const cinemas: Record<number, number> = { 1: 1, 2: 2, 54: 1, 62: 2 }

/**
 * Gives two keys a day, such as `friTime1` '10:00' and `friTime2` '22:30'.
 */
const hours: WeeklyHours = Object.fromEntries(
  ['sun', 'mon', 'tues', 'wed', 'thur', 'fri', 'sat'].flatMap(day => [
    [`${day}Time1`, '10:00'],
    [`${day}Time2`, ['fri', 'sat'].includes(day) ? '22:30' : '22:00'],
  ]),
)

/** The operator has built a page for these; the others have the guide's. */
const withOwnPage = [54, 62, 1]

const bannerSize = [750, 410]

/**
 * The order matters: the newest mall keeps only the first, which leads to its own floor guide.
 */
const banners = (id: number, name: string) => [
  {
    imgUrl: picture.slide(bannerSize, 'department-store shopping-bags', name, '逛吃玩乐，一站到齐', id),
    wechatUrl: `/packagesB/floorGuidelines/main?nowId=${id}`,
  },
  {
    imgUrl: picture.slide(
      bannerSize,
      'strawberry tangerine grapes',
      '当季鲜果',
      '产地直送，满 99 减 10',
      id + 1,
    ),
    wechatUrl: 'conversionList?mainId=901',
  },
  {
    imgUrl: picture.slide(bannerSize, 'ticket wrapped-gift', '领券再逛', '好店好券，天天可领', id + 2),
    wechatUrl: 'getCoupon?mainId=906',
  },
]

/**
 * Refuses an unknown id through `mallOf`. `addr` is the street alone here, unlike the full address
 * that `mallOf` returns.
 */
export function mallView(marketId: unknown) {
  const { id, name, province, city, country, street, lat, lon, logoImg, labels } = mallOf(marketId)
  return {
    id,
    name,
    province,
    city,
    country,
    lat,
    lon,
    logoImg,
    addr: street,
    marketLables: labels,
    marketTime: id === newMall ? null : hours,
    marketLink: withOwnPage.includes(id)
      ? `/packagesE/market/main?frameworkId=11&marketId=${id}`
      : `/packagesB/liveList/main?id=${id}`,
    indexList: banners(id, name).slice(0, id === newMall ? 1 : undefined),
  }
}

/** Stands in for an empty city. */
const homeCity = '广州市'

export const malls = () => mallRows.map(({ id }) => mallView(id))

export const handlers: Handlers = {
  '/market/getMarketList.json'({ params }) {
    // Without a `city` the malls of all cities are returned; an empty one means `homeCity`. The
    // filters apply to the malls behind `mainId` too.
    const found = selected('malls', params.mainId, malls())
      .filter(({ city }) => params.city === undefined || city === (text(params.city) || homeCity))
      .filter(({ name }) => name.includes(text(params.name)))
    return { marketList: params.curPage ? page(found, params).dataList : found }
  },
  '/market/getMarketCityList.json': () => ({ cityList: [...new Set(mallRows.map(({ city }) => city))] }),
  '/market/getMarketIndexImgList.json': ({ params }) => ({
    marketIndexList: mallView(params.marketId).indexList,
  }),
  '/yy/getYyUrlByMarketId.json'({ params }) {
    const cinema = cinemas[number(params.marketId)] ?? refuse('该商场没有对应的影院')
    return { url: `/packagesH/cinemaIndex/main?id=${cinema}` }
  },
}
