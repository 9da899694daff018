/*
 * Pins what kind of thing a scanned text is taken for, from case codes and JSON to page addresses
 * and plain text.
 */
import { expect, test } from 'vitest'
import { readScanned } from './readScanned'

// `toMatchObject` compares just the fields listed, so the order passes although its result also
// has a `foodType` of 0. Its 20-digit id survives because long numbers are quoted before parsing.
test.each([
  ['https://a.example/?logisticsCode=X1&b=c', { kind: 'case', code: 'X1' }],
  [
    '{"data":{"orderType":2,"shopId":7,"id":12345678901234567890,"type":"hx"}}',
    { kind: 'order', order: { orderType: 2, shopId: '7', id: '12345678901234567890', type: 'hx' } },
  ],
  ['{"signId":4}', { kind: 'activity', id: '4' }],
  ['{"amount":3.5,"orderId":"007"}', { kind: 'vending', amount: '3.5', orderId: '007' }],
  ['https://a.example/#/packagesC/conversionDetail/main?id=5&superId=1', { kind: 'goods', id: '5' }],
  ['packagesH/dinersNum/main?scene=A%201', { kind: 'table', id: 'A 1' }],
  ['https://a.example/wine?id=5', { kind: 'web' }],
  ['javascript:alert("http")', { kind: 'text' }],
  ['{"data":null}', { kind: 'text' }],
  ['null', { kind: 'text' }],
])('%s', (text, meaning) => expect(readScanned(text)).toMatchObject(meaning))
