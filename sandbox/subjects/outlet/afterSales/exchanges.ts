/*
 * Takes applications to exchange goods and gives each back to the user who made it. Applications
 * are kept in one shared list, to which the handlers add at the front and from which the panel
 * shows everybody's rows.
 */
import type { ExchangeApplication } from '../../../../src/backend/records/outlet/exchanges'
import { type Handlers, newId, number, type Panel, part, refuse, text } from '../../../core'
import { table } from '../../../markup'
import { signedIn } from '../../common/people/accounts'

/** The newest comes first. */
const exchanges = part((): (ExchangeApplication & { id: number; userId: number })[] => [
  {
    id: 1,
    userId: 101,
    typeName: '产品调换',
    productName: '棠月头曲',
    quantity: 6,
    unit: 2,
    reason: '本地更认酱香，想换成砚秋匠心酱香',
    voucherImage: '/oss/static/receipts/1.png',
  },
])

/**
 * Keys are text, so the type is turned into text before the lookup; anything but 1 or 2 finds no
 * name and is refused.
 */
const typeNames: Record<string, string> = { 1: '破损调换', 2: '产品调换' }

export const handlers: Handlers = {
  '/damageEA/addDamageEA.json'(call) {
    const { type, orderNumber, productName, quantity, unit, reason, voucherImage } = call.params
    const { id: userId } = signedIn(call)
    const typeName = typeNames[text(type)] ?? refuse('没有这种调换')
    // Product, quantity and reason are required. The order number, unit and voucher picture may be
    // left empty.
    if (![productName, quantity, reason].every(text)) refuse('请填写完整')
    exchanges().unshift({
      id: newId(),
      userId,
      typeName,
      orderNumber: text(orderNumber),
      productName: text(productName),
      quantity: text(quantity),
      unit: number(unit),
      reason: text(reason),
      voucherImage: text(voucherImage),
    })
  },
  '/damageEA/getDamageEAById.json'(call) {
    // Filtering by user before looking for the id means that another user's application gets the
    // same refusal as one that doesn't exist.
    const own = exchanges().filter(({ userId }) => userId === signedIn(call).id)
    return {
      damageExchangeApplication: own.find(({ id }) => id === number(call.params.id)) ?? refuse('申请不存在'),
    }
  },
}

export const panel: Panel = {
  调换申请: () =>
    table(
      ['id', '用户', '类型', '产品', '数量', '原因'],
      exchanges().map(one => [one.id, one.userId, one.typeName, one.productName, one.quantity, one.reason]),
    ),
}
