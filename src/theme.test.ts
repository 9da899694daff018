/*
 * Scans the source of every Vue file below this folder as plain text and fails on px font sizes or
 * radii.
 */
import { expect, test } from 'vitest'

const sources = import.meta.glob<string>('./**/*.vue', { query: '?raw', import: 'default', eager: true })

test('type sizes and radii come from the theme', () => {
  const strays = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/^\s*(font-size|border-radius): [^;]*\dpx[^;]*/gm)].map(
      ([rule]) => `${file} ${rule.trim()}`,
    ),
  )
  expect(strays).toEqual([])
})
