/*
 * Collects the page paths from the JSON of all fixed operator pages and compares them with the
 * app's own list of pages.
 */
import { expect, test } from 'vitest'
import { pageRows } from '../../../../scripts/pageRows'
import { definitionOf } from './definitions'
import { frameworkIds } from './links'

test("every address on the operator's pages is a page of the app", () => {
  const everything = JSON.stringify(Object.values(frameworkIds).map(id => definitionOf(id)))
  const linked = everything.match(/\/(pages|packages\w)\/[\w/]+/g) ?? []
  const paths = pageRows().map(({ path }) => path)
  // Proves that the pattern finds paths at all; with no match, the next check would pass on an
  // empty list.
  expect(linked).toContain('/pages/me/main')
  expect(linked.filter(path => !paths.includes(path))).toEqual([])
})
