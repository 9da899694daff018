/*
 * Lists the app's pages of one area as tiles that open them with sample data. `pageLinks` picks
 * the rows by folder, groups them by subject and joins them with the samples by path; `link` draws
 * the tile.
 */
import { pageRows } from '../../scripts/pageRows'
import type { Sample } from '../core'
import { openAs, safe } from '../markup'
import { allSamples } from '../subjects'
import { byPhone, demoPhone } from '../subjects/common/people/accounts'
import { untitled } from './untitled'

/**
 * The third part of a page's file path is its area, and the fourth, read further down, its
 * subject.
 */
const areaOf = (file: string) => file.split('/')[2]

function link(path: string, title: string | undefined, { address, phone = demoPhone, label, from }: Sample) {
  const name = [title || untitled[path], label].filter(Boolean).join(' · ')
  return `<a class="tile" href="${safe(openAs({ phone }, from ?? address))}" target="app"><b>${safe(name)}</b>
<span>${safe(byPhone(phone)?.nickName)}</span><small>${safe(path)}</small></a>`
}

/** Every open page of an area, once for each of its samples; those of one subject stand together. */
export function pageLinks(area: string) {
  const samples = allSamples()
  const subjectOf = (file: string) => file.split('/')[3]
  const rows = pageRows().filter(({ file }) => areaOf(file) === area)
  // The Set keeps subjects in the order of their first page.
  const subjects = [...new Set(rows.map(({ file }) => subjectOf(file)))]
  return subjects
    .flatMap(subject => rows.filter(({ file }) => subjectOf(file) === subject))
    .flatMap(({ path, title }) => {
      // The query is cut off for the comparison, so `/a?id=1` and `/a?id=2` both belong to page
      // `/a` and give two tiles.
      const own = samples.filter(({ address }) => address.split('?')[0] === path)
      // A page without samples still gets one tile, with its bare path.
      return (own.length ? own : [{ address: path }]).map(sample => link(path, title, sample))
    })
}
