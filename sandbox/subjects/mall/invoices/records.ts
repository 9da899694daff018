/*
 * Keeps the invoices in one shared list and answers the requests to find orders open for
 * invoicing, apply for an invoice and read one's own. An invoice starts as applied and turns
 * issued after five seconds unless the control has set it to failed, which frees its order for a
 * new application. Sums are compared in fen and shown in yuan.
 */
import { randomUUID } from 'node:crypto'
import { isOneOf, orderStatus } from '../../../../src/backend/records/common/orderCodes'
import type { Addressee, InvoiceRecord } from '../../../../src/backend/records/mall/invoices'
import {
  type Call,
  type Controls,
  chosenIn,
  fen,
  type Handlers,
  later,
  moment,
  newId,
  now,
  number,
  page,
  part,
  refuse,
  text,
  yuan,
} from '../../../core'
import { boughtOrder } from '../../common/orders/access'
import { kindOf } from '../../common/orders/kind'
import { orderOf, ordersOf } from '../../common/orders/ledger'
import { hoursAfter } from '../../common/orders/making'
import { type Order, payable, totalPrice } from '../../common/orders/record'
import { signedIn } from '../../common/people/accounts'
import { addresseeIn, firm, self } from './titles'

const applied = 0
const issued = 1
const failed = 2

export interface Invoice extends Addressee {
  id: number
  order: Order
  status: number
  eMail: string
  remarks?: string
  createTime: Date
  /** Its document is served without a token, so its address must not be guessed. */
  file: string
}

export const folder = '/oss/invoices/'
const newFile = () => `${randomUUID()}.pdf`

/** The newest first. */
export const invoices = part((): Invoice[] =>
  [
    { orderId: 2011, status: failed, ...self },
    { orderId: 2012, status: issued, ...firm, remarks: '部门茶歇' },
    { orderId: 5003, status: issued, ...self },
    { orderId: 5023, status: issued, ...firm },
  ]
    .map(({ orderId: id, ...rest }) => {
      // A sample invoice shares its order's id, while one applied for gets an id from newId.
      const order = orderOf({ id })
      return {
        ...rest,
        id,
        order,
        eMail: 'fapiao@qinghe.example',
        createTime: hoursAfter(order.createTime, 24),
        file: newFile(),
      }
    })
    .sort((one, other) => other.createTime.getTime() - one.createTime.getTime()),
)

/** The kinds of order that get invoices, by the `orderType` of an invoice. */
const kinds = ['goods', 'parking']
/**
 * Goods give 1 and parking 2; a kind outside the list gives 0, as indexOf returns -1.
 */
const orderTypeOf = ({ kind }: Order) => kinds.indexOf(kind) + 1

/** A parking fee is invoiced as it stands in the parking records: without what was taken off. */
const invoicedSum = (order: Order) => (order.kind === 'parking' ? payable(order) : totalPrice(order))

/**
 * Orders are compared by identity, so an invoice must hold the very object the ledger hands out; a
 * copy would count as not invoiced.
 */
const isInvoiced = (order: Order) => invoices().some(one => one.order === order && one.status !== failed)

/** Goods once they are with the buyer, all of them kept; a parking fee once it is paid. */
const isSettled = (order: Order) =>
  isOneOf(
    order.status,
    orderStatus.signed,
    orderStatus.done,
    orderStatus.verified,
    ...(order.kind === 'parking' ? [orderStatus.paid] : []),
  ) &&
  invoicedSum(order) > 0 &&
  !order.refunds.length

/**
 * Filtering comes before paging, so orders that don't qualify leave no gaps in a page. The caller
 * names the field that holds the seller's name.
 */
function invoiceable(call: Call, kind: string, nameField: 'shopName' | 'parking') {
  const open = ordersOf(signedIn(call).id, kind).filter(
    order => !order.deleted && isSettled(order) && !isInvoiced(order),
  )
  return {
    orderList: page(open, call.params).dataList.map(order => ({
      orderNum: order.orderNum,
      totalPrice: yuan(invoicedSum(order)),
      createTime: moment(order.createTime),
      [nameField]: kindOf(order).seller(order).shopName,
    })),
  }
}

/**
 * The list, the single record and the authorisation address all go through this filter, which
 * limits them to the signed-in user's orders.
 */
function invoicesOf(call: Call) {
  const { id } = signedIn(call)
  return invoices().filter(({ order }) => order.userId === id)
}

const ownInvoice = (call: Call, id: unknown) =>
  invoicesOf(call).find(one => one.id === number(id)) ?? refuse('发票不存在')

/**
 * Takes the order and the file name out of the result; the file shows up only inside url, once the
 * invoice is issued.
 */
export const invoiceView = ({ order, createTime, file, ...invoice }: Invoice): InvoiceRecord => ({
  ...invoice,
  orderNum: order.orderNum,
  orderType: orderTypeOf(order),
  price: yuan(invoicedSum(order)),
  createTime: moment(createTime),
  url: invoice.status === issued ? folder + file : undefined,
})

export const handlers: Handlers = {
  '/order/getFpOrderList.json': call => invoiceable(call, 'goods', 'shopName'),
  '/ttPark/getFpParkOrderList.json': call => invoiceable(call, 'parking', 'parking'),
  /** The invoice is issued five seconds later. */
  '/fapiao/addFapiaoRecord.json'(call) {
    const { params } = call
    const order = boughtOrder(call, { orderNum: params.orderNum })
    // An orderType of 1 reads kinds[0], goods. A number outside the list reads undefined, which
    // equals no kind, and is refused.
    if (order.kind !== kinds[number(params.orderType) - 1] || !isSettled(order)) refuse('该订单不能开具发票')
    if (isInvoiced(order)) refuse('该订单已申请过发票')
    // The price arrives in yuan and must match to the fen: 25.8 is compared as 2580.
    if (fen(params.price) !== invoicedSum(order)) refuse('发票金额与订单金额不一致')
    // The record is built in full before it joins the list, so a missing e-mail address leaves
    // nothing behind.
    const invoice: Invoice = {
      ...addresseeIn(params),
      eMail: text(params.eMail) || refuse('请填写邮箱'),
      remarks: text(params.remarks) || undefined,
      id: newId(),
      order,
      status: applied,
      createTime: now(),
      file: newFile(),
    }
    // Added at the front, because the list runs from newest to oldest.
    invoices().unshift(invoice)
    later(5000, () => {
      // The status is checked again because failInvoice may have run in the meantime; without the
      // check a failed invoice would turn issued.
      if (invoice.status === applied) invoice.status = issued
    })
    return { fapiaoId: invoice.id }
  },
  '/fapiao/getFapiaoRecordList.json': call => ({
    list: page(invoicesOf(call), call.params).dataList.map(invoiceView),
  }),
  '/fapiao/getFapiaoRecord.json': call => ({ fapiaoRecord: invoiceView(ownInvoice(call, call.params.id)) }),
  '/fapiao/getFpAuthurl.json': call => ({
    appid: 'sandbox-invoices',
    auth_url: `pages/auth/index?id=${ownInvoice(call, call.params.fapiaoId).id}`,
  }),
  /** The card holder is the host's, so there is nothing to keep here. */
  '/fapiao/addWxKabao.json'(call) {
    // Called only for its refusal when the invoice isn't the user's own; nothing is returned.
    ownInvoice(call, call.params.fapiaoId)
  },
}

export const controls: Controls = {
  failInvoice: {
    label: '开票失败',
    about: '开票失败，订单可重新申请；不填编号取最新一张',
    example: { id: '' },
    run({ params }) {
      // An issued invoice can fail too: it then loses its url, its document is no longer served,
      // and its order can be invoiced again beside the failed record.
      const invoice = chosenIn(invoices(), params.id) ?? refuse('发票不存在')
      invoice.status = failed
    },
  },
}

export const panelTitle = '发票'
