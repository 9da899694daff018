/*
 * Searches the app's source text, without running it, for two patterns.
 */
import { expect, test } from 'vitest'

/**
 * `?raw` with `eager` gives each file's text at once, keyed by its path.
 */
const sources = import.meta.glob<string>(['./**/*.{ts,vue}', '!./**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

// Chromium, in which the journeys run, shows none of these faults.
test.each([
  ['hands out code that has not run, once a module waits at its top level', /^((const|let) .+ = )?await /m],
  ['cuts no text of a button, only that of what stands in it', /<button[^>]* class="[^"]*\bclamp\b/],
])('Safari %s', (_, pattern) => {
  const strays = Object.entries(sources).filter(([, source]) => pattern.test(source))
  // Compares paths, so that a failure names the files.
  expect(strays.map(([file]) => file)).toEqual([])
})
