/*
 * Offers case codes to scan and controls that pack, take over and look up cases. `stateOf` works
 * out a case's state from its latest stock-in, its latest stock-out and its hold, and both the
 * scannable lists and the `findCase` control rest on it. Controls that put cases into a shop go
 * through `enterStockIn` and then `book`, so that the record and the shop's figures agree.
 */
import { type Controls, number, refuse, type Scannable } from '../../../core'
import { accountIn, demoPhone } from '../../common/people/accounts'
import { type Case, caseOf, cases, enterStockIn, pack, stockInOf, stockOutOf } from './books'
import { book } from './entries'
import { wineIn } from './traces'

/** What the QR code on a case holds. */
export const printed = (code: string) => `https://trace.orvessa.example/case?logisticsCode=${code}`

/**
 * The furthest stage is tested first: a case with a submitted stock-in and a pending stock-out is
 * 出库中, not 在库. A case that has reached its next outlet has no departure for that stay yet, so it
 * counts as in stock again.
 */
function stateOf({ code, hold }: Case) {
  const arrival = stockInOf(code)
  const departure = stockOutOf(code)
  if (departure?.done) return '已出库'
  if (departure || hold?.isOut) return '出库中'
  if (arrival?.done) return '在库'
  return arrival || hold ? '入库中' : '未入库'
}

/** The cases in these states that are the first shop's, or nobody's. */
const casesThatAre =
  (...states: string[]) =>
  () =>
    cases()
      .filter(one => states.includes(stateOf(one)) && (stockInOf(one.code)?.shopId ?? 201) === 201)
      .map(one => ({ text: printed(one.code), label: `${wineIn(one).name}（${stateOf(one)}）` }))

export const panelTitle = '出入库'

export const scannable: Scannable = {
  待入库的箱码: casesThatAre('未入库', '入库中'),
  '在库的箱码，可按今天的配送订单出库': casesThatAre('在库', '出库中'),
  '已出库的箱码，可在首页扫码溯源': casesThatAre('已出库'),
}

export const controls: Controls = {
  makeCases: {
    label: '装箱',
    about: '酒厂装出几箱酒；勾上 inStock 则已在门店库中',
    example: { goodsId: 17, count: 3, inStock: false, phone: demoPhone },
    run({ params }) {
      const goodsId = number(params.goodsId) || 17
      // The seeded cases come first.
      cases()
      // `pack` numbers on from the cases already there: with six of wine 17 in the books, the next
      // is OV26017000007.
      const codes = pack(goodsId, number(params.count) || 1)
      if (params.inStock) book(enterStockIn(number(accountIn(params).shopId), goodsId, codes), 1)
      return { codes, texts: codes.map(printed) }
    },
  },
  takeCase: {
    label: '别家入库',
    about: '另一家门店把这箱酒入了库',
    example: { code: 'OV26017000001', phone: '13800000002' },
    // A case in any current stock-in, even a pending one, is refused. A mere hold is dropped
    // instead, so whoever held the case is refused when they save their form.
    run({ params }) {
      const one = caseOf(params.code)
      if (stockInOf(one.code)) refuse('这箱酒已在一张入库单中')
      one.hold = undefined
      book(
        enterStockIn(number(accountIn({ phone: '13800000002', ...params }).shopId), one.goodsId, [one.code]),
        1,
      )
    },
  },
  findCase: {
    label: '查看箱码',
    about: '查看一箱酒现在的状态',
    example: { code: 'OV26017000001' },
    run: ({ params }) => ({ state: stateOf(caseOf(params.code)) }),
  },
}
