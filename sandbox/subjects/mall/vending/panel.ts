import { type Controls, day, fen, now, type Panel, refuse } from '../../../core'
import { codeSheet, links } from '../../../markup'
import { may, take } from '../../common/orders/kind'
import { findOrder, orderOf, orders } from '../../common/orders/ledger'

const machines = { 一楼饮料机: 6.5, 二楼零食机: 19.9, 大堂小瓶酒柜: 68 }

/** What each machine shows now: the first of today's numbers that is still open. */
const displays = () =>
  Object.entries(machines).map(([name, amount], place) => {
    let orderNum = Number(`${day(now()).replaceAll('-', '')}${place + 1}001`)
    while (findOrder({ orderNum })?.status) orderNum++
    return { label: `${name} ¥${amount}`, amount, orderId: String(orderNum) }
  })

export const panelTitle = '售货机'

export const panel: Panel = {
  售货机上的付款码: () =>
    codeSheet(displays().map(({ label, ...code }) => ({ label, text: JSON.stringify(code) }))),
  '不用相机，直接打开': () =>
    links(
      Object.fromEntries(
        displays().map(({ label, amount, orderId }) => [
          label,
          `/packagesC/codeDin/main?scene=${fen(amount)}%26${orderId}`,
        ]),
      ),
    ),
}

export const controls: Controls = {
  dispense: {
    about: '售货机出货；不填 orderNum 取最新一单',
    run({ params: { orderNum } }) {
      const order = orderNum ? orderOf({ orderNum }) : orders().find(one => may(one, 'dispense'))
      take(order ?? refuse('没有待出货的订单'), 'dispense')
    },
  },
}
