/*
 * Checks which title and address `documentOf` finds for the query of the web view.
 */
import { expect, test } from 'vitest'
import { documentOf } from './documents'

// A `type` wins over a `url`, and an unknown one finds nothing. Without a type, the address must
// begin with http or https and name a host.
test.each([
  [{ type: '1', url: 'https://example.org' }, '服务协议', '/documents/media/User-Service-Agreement.html'],
  [{ type: '3' }, '产品溯源', '/documents/media/Privacy-Agreement.html'],
  [{ type: '9' }, undefined, undefined],
  [{ url: 'https://example.org/?a=1&b=%25' }, undefined, 'https://example.org/?a=1&b=%25'],
  [{ url: 'javascript:alert(1)//https://' }, undefined, undefined],
  [{ url: '/documents/' }, undefined, undefined],
  [{}, undefined, undefined],
])('the web view shows %o', (query, title, address) => {
  expect(documentOf(query)).toEqual({ title, address })
})
