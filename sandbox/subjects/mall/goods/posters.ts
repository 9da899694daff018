/** What a customer needs to recommend goods: their poster, and a code that names who recommends them. */

import { goodsKinds } from '../../../../src/backend/records/common/goodsCodes'
import { codeAddress, webAddress } from '../../../codes'
import { type Handlers, number, refuse, type Served } from '../../../core'
import { drawArt } from '../../../picture'
import { cream, svg, wine } from '../../../pictures/canvas'
import { goodsInfo } from '../../common/goods/sources'
import { shopOf } from '../../common/malls/shops'
import { signedIn } from '../../common/people/accounts'
import { type Ware, wares } from './goods'

const folder = '/oss/static/posters/'

/** Nobody has made one for what is sent as a code. */
export const posterOf = ({ id, goodsKind }: Ware) =>
  goodsKind === goodsKinds.neither ? undefined : `${folder}${id}.png`

const words = (text: string, x: number, y: number, size: number, fill: string) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-family="sans-serif" fill="${fill}">${text}</text>`

/** Its lower left corner is left free for the code. */
function poster({ name, goodsDesc, headImgUrl, shopId }: Ware) {
  return svg(
    275,
    419,
    `<path fill="${cream}" d="M0 0h275v419H0z"/><g transform="scale(.6875)">${drawArt(headImgUrl)}</g>
${words(name.length > 12 ? `${name.slice(0, 12)}…` : name, 14, 305, 19, wine)}${words(goodsDesc, 14, 328, 12, '#6f6463')}
<path fill="${wine}" d="M0 343h275v76H0z"/>
${words('扫码查看商品', 84, 377, 15, '#fff')}${words(shopOf(shopId).name, 84, 398, 11, cream)}`,
  )
}

export const served: Served = {
  [folder](rest) {
    const ware = wares().find(({ id }) => id === number(rest.replace('.png', '')))
    return ware && poster(ware)
  },
}

const customer = 3

export const handlers: Handlers = {
  '/goods/getUserGoodsQr.json'(call) {
    if (!goodsInfo(number(call.params.id), call)) refuse('商品不存在')
    const scene = [number(call.params.id), signedIn(call).id, customer].join('_')
    return {
      qrCode: codeAddress('qr', webAddress(`/packagesC/conversionDetail/main?scene=${scene}`)),
    }
  },
}
