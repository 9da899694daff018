import { expect, test } from 'vitest'
import { topPopup } from './focus'

test('in a web view that does not know `inert`, an opened sheet can get the focus', () => {
  // There Vue leaves the attribute of an open page as a text.
  document.body.innerHTML = '<main inert="false"><div role="dialog"></div></main>'
  expect(topPopup()).toBeDefined()
})
