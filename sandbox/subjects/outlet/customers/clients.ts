/*
 * Keeps the customer records of the outlets and answers the requests to list, read, add, change
 * and delete them. Each request first finds the signed-in user's outlet and then works on that
 * outlet's clients alone. Changes are made to the shared list itself, so later requests see them.
 */
import type { Client } from '../../../../src/backend/records/outlet/clients'
import { assign } from '../../../../src/utils/assign'
import { type Call, day, dice, type Handlers, newId, number, page, part, refuse, text } from '../../../core'
import { signedIn } from '../../common/people/accounts'
import { outletOf } from '../account/outlets'

const names = `沈知遥 顾南舟 林晚晴 陆承泽 苏念安 周砚书 许清和 江予白 唐若棠 程屿 叶疏桐 宋时雨
  韩叙 温以宁 秦望舒 方既明 钱塘汇商务会所采购部欧阳经理（周末不便接听） 孟初 姜云岫 傅景行 乔一苇 夏听澜 白鹿鸣`.split(
  /\s+/,
)

const notes = [
  '偏爱酱香，每逢中秋订两箱礼盒。',
  '',
  '公司宴请用酒，需要开发票。',
  '只喝干红，新品到店时通知。',
]

/** The first outlet has them all, the second a few. The newest comes first. */
const clients = part(() =>
  [names, names.slice(-3)].flatMap((own, shop) =>
    own.map((name, place): Client & { marketId: number } => {
      // Ids fall as the place rises, which keeps the newest first: the first outlet counts down
      // from 100, the second from 200. More than 100 names in an outlet would make the ranges
      // meet.
      const id = (shop + 1) * 100 - place
      const roll = dice(`client ${id}`)
      // JavaScript counts months from zero, so only the day needs 1 added, and a limit of 28 suits
      // February too.
      const details = {
        phone: `1390001${2000 + id}`,
        imgUrl: `/oss/static/people/${id}.png`,
        birthday: day(new Date(1965 + roll(35), roll(12), 1 + roll(28))),
        remarks: notes[place % notes.length],
      }
      // Some have left nothing but their name.
      return { id, marketId: shop + 1, name, ...(place % 9 === 4 ? {} : details) }
    }),
  ),
)

const shopOf = (call: Call) => outletOf(signedIn(call).marketId).id

const clientsOf = (call: Call) => {
  const shop = shopOf(call)
  return clients().filter(({ marketId }) => marketId === shop)
}

/**
 * Another outlet's client is refused as if it did not exist.
 */
const asked = (call: Call) =>
  clientsOf(call).find(({ id }) => id === number(call.params.id)) ?? refuse('客户不存在')

const entered = ({ params }: Call) => ({
  name: text(params.name) || refuse('请输入姓名'),
  phone: text(params.phone),
  imgUrl: text(params.imgUrl),
  birthday: text(params.birthday),
  remarks: text(params.remarks),
})

export const handlers: Handlers = {
  '/client/clientList.json'(call) {
    // Both terms must match as parts of the text, and an empty term matches any client.
    const found = clientsOf(call).filter(
      ({ name, phone }) =>
        text(name).includes(text(call.params.name)) && text(phone).includes(text(call.params.phone)),
    )
    return { page: page(found, call.params) }
  },
  '/client/getClientById.json': call => ({ client: asked(call) }),
  '/client/addClient.json'(call) {
    clients().unshift({ id: newId(), marketId: shopOf(call), ...entered(call) })
  },
  '/client/updateClient.json'(call) {
    // `entered` carries neither id nor outlet, so an update cannot move a client.
    assign(asked(call), entered(call))
  },
  '/client/delClient.json'(call) {
    // `asked` refuses an unknown id first; otherwise an index of -1 would make `splice` remove the
    // last client.
    clients().splice(clients().indexOf(asked(call)), 1)
  },
}
