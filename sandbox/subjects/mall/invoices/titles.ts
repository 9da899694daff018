/*
 * Keeps the invoice titles of all users in one list and answers the calls that list, add, change
 * and delete them. Each call reaches only the signed-in user's titles. New and changed titles pass
 * the same check, which also moves the default mark, so a user has at most one default.
 */
import type { Addressee, InvoiceTitle } from '../../../../src/backend/records/mall/invoices'
import { assign } from '../../../../src/utils/assign'
import { type Call, type Handlers, newId, number, part, refuse, text } from '../../../core'
import { signedIn } from '../../common/people/accounts'

const company = 1
const person = 2

export const firm = { type: company, title: '杭州青禾文化传播有限公司', billNum: '91330100MA0000001X' }
export const self = { type: person, title: '个人' }

/**
 * User 101 starts with the company title 10101 as default and the personal title 10102.
 */
const titles = part((): (InvoiceTitle & { userId: number })[] =>
  [101, 121].flatMap(userId => [
    { ...firm, id: userId * 100 + 1, userId, status: 1 },
    { ...self, id: userId * 100 + 2, userId, status: 0 },
  ]),
)

export function addresseeIn(params: Call['params']): Addressee {
  const type = number(params.type)
  if (type !== company && type !== person) refuse('抬头类型不正确')
  const title = text(params.title).trim() || refuse('请填写发票抬头')
  return {
    type,
    title,
    billNum: type === company ? text(params.billNum).trim() || refuse('请填写公司税号') : undefined,
  }
}

function titlesOf(call: Call) {
  const { id } = signedIn(call)
  return titles().filter(({ userId }) => userId === id)
}

/**
 * Another user's title id is refused just like one that does not exist.
 */
const ownTitle = (call: Call) =>
  titlesOf(call).find(({ id }) => id === number(call.params.id)) ?? refuse('发票抬头不存在')

/** The fields of a title; a new default takes the mark from the old one. */
function accepted(call: Call) {
  // The fields are checked before any mark is cleared, so refused input leaves the old default in
  // place.
  const fields = { ...addresseeIn(call.params), status: number(call.params.status) ? 1 : 0 }
  if (fields.status) for (const other of titlesOf(call)) other.status = 0
  return fields
}

export const handlers: Handlers = {
  /** It is not paged, whatever page is asked for. */
  '/fapiao/getFapiaoHeadList.json': call => ({
    fapiaoHeadList: titlesOf(call).map(({ userId, ...title }) => title),
  }),
  '/fapiao/addFapiaoHead.json'(call) {
    titles().push({ userId: signedIn(call).id, ...accepted(call), id: newId() })
  },
  '/fapiao/updateFapiaoHead.json'(call) {
    // The title is looked up first, so an unknown id is refused before accepted clears the marks.
    // Its own mark may be cleared too, and assign then sets it again.
    assign(ownTitle(call), accepted(call))
  },
  '/fapiao/delFapiaoHead.json'(call) {
    titles().splice(titles().indexOf(ownTitle(call)), 1)
  },
}
