import { at, type Handlers, number, part, refuse } from '../../../core'
import { mallView } from '../../common/malls/malls'
import { mallIds } from '../../common/malls/shops'
import { visitor } from '../../common/people/accounts'
import { places } from '../../common/world/places'

interface Outlet {
  id: number
  type: number
  policyFlag: number
  shopName: string
  shopAllName: string
  servicePhone: string
  shopLog: string
}

/** One outlet of each kind, and one that the head office's policies leave out. */
const rows: [type: number, policyFlag: number, shopName: string, shopAllName: string][] = [
  [1, 1, '棠溪酒窖', '杭州棠溪酒业有限公司'],
  [2, 1, '云麓名酒行', '杭州云麓名酒贸易有限公司'],
  [3, 1, '青梧里酒铺', '上城区青梧里酒类商行'],
  [4, 1, '半山小窖', '拱墅区半山小窖酒类经营部'],
  [5, 1, '一鸣烟酒便利', '滨江区一鸣烟酒便利店'],
  [6, 1, '江东酒业总经销', '杭州江东酒业销售有限公司'],
  [3, 2, '望潮葡萄酒与烈酒品鉴生活馆（国际金融中心旗舰体验店）', '杭州望潮葡萄酒与烈酒品鉴文化传播有限公司'],
]

export const outlets = part(() =>
  rows.map(
    ([type, policyFlag, shopName, shopAllName], index): Outlet => ({
      id: index + 1,
      type,
      policyFlag,
      shopName,
      shopAllName,
      servicePhone: `${index === 1 ? '0571-880' : '40088'}0010${index + 1}`,
      shopLog: `/oss/static/shops/${index + 1}.png`,
    }),
  ),
)

export const outletOf = (marketId: unknown) =>
  outlets().find(({ id }) => id === number(marketId)) ?? refuse('该账号还没有开通门店')

/** An outlet's goods, sales and stock go by the id of its shop. */
export const shopIdOf = (outletId: number) => 200 + outletId
export const outletOfShop = (shopId: unknown) => outletOf(number(shopId) - 200)

/** The shops that have goods and sales; the last outlet has only just opened. */
export const tradingShops = [201, 202, 203, 204, 205, 206]

export const placeOf = ({ id }: Outlet) => at(places, id - 1)

export const panelTitle = '门店'

export const handlers: Handlers = {
  '/market/getMarket.json'(call) {
    const asked = number(call.params.id)
    if (!asked) return { market: undefined }
    // Where an id names both, the outlet's people, who ask with their token, get the outlet, and others the mall.
    const visitsMall = mallIds.includes(asked) && visitor(call)?.marketId !== asked
    if (visitsMall || asked > outlets().length) return { market: mallView(asked) }
    const outlet = outletOf(asked)
    const { id, type, policyFlag, shopName: name, shopLog: logoImg } = outlet
    const { address: addr, latitude: lat, longitude: lon, city } = placeOf(outlet)
    return { market: { id, type, policyFlag, name, logoImg, addr, lat, lon, city } }
  },
}
