/** One group, with what it buys and how its members came into it. */
import { goodsSources } from '../../../../src/backend/records/common/goodsCodes'
import { codeAddress, webAddress } from '../../../codes'
import { type Handlers, moment, yuan } from '../../../core'
import { wareLine, wares } from '../../mall/goods/goods'
import { wishedWine } from '../../outlet/restock/wineLines'
import { dishes, dishLine } from '../meals/dishes'
import { personOf } from '../people/passersBy'
import { type Group, groupOf, groupView, membersOf, ordersIn } from './groups'

/**
 * Goods are told apart by id alone, and dishes are asked first: an id found there is never looked
 * up among the wares.
 */
const isDish = ({ offer }: Group) => dishes().some(({ id }) => id === offer.goodsId)

/** The variant of its first order in the ledger, else the goods' first. */
function lineOf(group: Group) {
  const { goodsId } = group.offer
  // `at(-1)` takes the last order of the group's list. With no orders, or no line for these goods,
  // the result is undefined and a line for one piece is made below.
  const ordered = ordersIn(group.groupFlag)
    .at(-1)
    ?.lines.find(line => line.goodsId === goodsId)
  if (ordered) return ordered
  const wish = { goodsId, stock: 1 }
  if (isDish(group)) return dishLine(wish)
  // Whatever is neither a dish nor a ware is taken for a wine.
  return wares().some(({ id }) => id === goodsId) ? wareLine(wish) : wishedWine(wish)
}

/**
 * `page` ends in the name of its id parameter, which differs between the two pages, and the "=" is
 * added when the parts are joined. `superId` is the member's own id, so each member's code names
 * who invited.
 */
function invitationCode(group: Group, userId: number) {
  const page = isDish(group) ? '/packagesB/foodDetails/main?itemId' : '/packagesC/conversionDetail/main?id'
  const query = `${group.offer.goodsId}&groupFlag=${group.groupFlag}&superId=${userId}&roleId=3`
  return codeAddress('qr', webAddress(`${page}=${query}`))
}

export const handlers: Handlers = {
  '/groupBooking/getGroupBooking.json'({ params }) {
    // The group price is multiplied in fen before `yuan` converts it: 10,000 fen at a share of 0.8
    // gives 8,000. `drawPrice` is the same line's price without the share. Members who haven't
    // paid are left out of the list.
    const group = groupOf(params.groupFlag)
    const { goodsName, goodsImg, skuVal, price, point } = lineOf(group)
    return {
      groupBook: {
        ...groupView(group),
        goodsName,
        goodsImg,
        skuVal,
        point,
        goodsType: isDish(group) ? goodsSources.dish : goodsSources.mall,
        price: yuan(price * group.offer.share),
        drawPrice: yuan(price),
      },
      groupList: membersOf(group)
        .filter(({ hasPaid }) => hasPaid)
        .map(({ userId, joined }) => ({
          userName: personOf(userId).nickName,
          userImg: personOf(userId).headImg,
          groupTime: moment(joined),
          groupCode: invitationCode(group, userId),
        })),
    }
  },
}
