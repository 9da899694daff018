/*
 * Answers the address book requests, each on the signed-in caller's own rows. A row is found by id
 * and owner together, so another user's id is refused just like one that doesn't exist, and
 * changes are made in place on the shared list. Saving, updating and setting the default end in
 * store, which settles def among the user's addresses of the same type.
 */
import { assign } from '../../../../src/utils/assign'
import { type Call, type Handlers, newId, number, refuse, text } from '../../../core'
import { signedIn } from './accounts'
import { type Address, address, addresses, addressesOf, delivers, receiverOf, typeOf } from './addressBook'

function ownAddress(call: Call, id: unknown) {
  const user = signedIn(call)
  return addresses().find(one => one.id === number(id) && one.userId === user.id) ?? refuse('收货地址不存在')
}

/** The caller's own address, if the shop delivers there. */
export function servedAddress(call: Call, shopId: number, id: unknown) {
  const chosen = ownAddress(call, id)
  return delivers(shopId, chosen) ? chosen : refuse('该地址超出配送范围')
}

export const chosenReceiver = (call: Call, shopId: number) =>
  receiverOf(servedAddress(call, shopId, call.params.addrId))

/** A user has one default address of each type, and the first one is it. */
function store(saved: Address) {
  // The saved address is left out by id, as it is already in the list by now.
  const others = addressesOf(saved.userId, saved.type).filter(({ id }) => id !== saved.id)
  if (!others.length) saved.def = 1
  if (saved.def) for (const other of others) other.def = 0
}

export const handlers: Handlers = {
  '/userAddr/getUserAddrList.json'(call) {
    const { type, shopId } = call.params
    const own = addressesOf(signedIn(call).id, typeOf(type))
    // The flag goes on copies, so the answer for one shop isn't kept in the address book.
    const rows = shopId ? own.map(one => ({ ...one, deliveryAreaFlag: delivers(shopId, one) ? 1 : 0 })) : own
    return { addrList: rows }
  },
  '/userAddr/getUserAddrById.json': call => ({ userAddr: ownAddress(call, call.params.id) }),
  '/userAddr/saveUserAddr.json'(call) {
    const saved = { ...address(signedIn(call).id, typeOf(call.params.type), call.params), id: newId() }
    addresses().push(saved)
    store(saved)
  },
  '/userAddr/updateUserAddr.json'(call) {
    const saved = ownAddress(call, call.params.id)
    // Owner and type come from the stored row, so an update can't turn a region address into a map
    // one.
    assign(saved, address(saved.userId, saved.type, call.params))
    store(saved)
  },
  '/userAddr/setDefUserAddr.json'(call) {
    const saved = ownAddress(call, call.params.id)
    saved.def = number(call.params.def)
    store(saved)
  },
  '/userAddr/delUserAddr.json'(call) {
    const gone = text(call.params.ids)
      .split(',')
      .map(id => ownAddress(call, id))
    for (const one of gone) addresses().splice(addresses().indexOf(one), 1)
  },
}
