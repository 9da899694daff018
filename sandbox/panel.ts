/*
 * Draws the whole panel as one HTML string. `panel` runs `chapter` for each area, `chapter` runs
 * `subjectPart` for each subject folder below it and adds the page links, and the style sheet and
 * browser script are put inline. Tables and codes are computed while drawing, so the page shows
 * the world as it stands at that moment. The browser script later fetches the page again and swaps
 * the `data-live` parts by their ids, so those ids must stay unique and stable.
 */
import { readFileSync } from 'node:fs'
import { codeSheet, note, safe } from './markup'
import { type Area, areas } from './panel/areas'
import { controlForm } from './panel/controlForm'
import { pageLinks } from './panel/pageLinks'
import { start } from './panel/start'
import { type Brings, subjects } from './subjects'

/**
 * The path is relative to the working directory, so the process has to start in the folder that
 * holds `sandbox`. Reading at each call lets a changed asset show on reload.
 */
const asset = (name: string) => readFileSync(`sandbox/panel/${name}`, 'utf8')

/** A subject's buttons, tables and codes, folded under a line that names them. */
function subjectPart(folder: string, files: Brings[]) {
  const controls = files.flatMap(({ controls = {} }) => Object.entries(controls))
  const sections = files.flatMap(({ panel = {}, scannable = {} }) => [
    ...Object.entries(panel).map(([name, draw]) => ({ name, markup: draw() })),
    ...Object.entries(scannable).map(([name, list]) => ({ name, markup: codeSheet(list()) })),
  ])
  const contents = [...controls.map(([, { label }]) => label), ...sections.map(({ name }) => name)]
  // An empty string lets `chapter` see that nothing is there and print its note instead.
  if (!contents.length) return ''
  // Without a `panelTitle` the first control label, or else the first section name, serves as
  // heading.
  const title = files.find(file => file.panelTitle)?.panelTitle ?? contents[0]
  return `<details><summary>${safe(title)}<span>${safe(contents.join(' · '))}</span></summary>
${controls.map(controlForm).join('')}
<div id="${folder}" data-live>${sections.map(({ name, markup }) => `<h4>${safe(name)}</h4>${markup}`).join('')}</div></details>`
}

function chapter({ folder, title, about, order = [] }: Area) {
  const all = subjects()
  // A Set keeps the first place of a repeated name, so the subjects in `order` lead and the rest
  // follow in their own order. With `order: ['restock']`, `outlet/restock` comes first and isn't
  // repeated when `all.keys()` brings it again.
  const folders = new Set([...order.map(subject => `${folder}/${subject}`), ...all.keys()])
  const parts = [...folders]
    .filter(name => name.startsWith(`${folder}/`))
    .map(name => subjectPart(name, all.get(name) ?? []))
  const links = pageLinks(folder)
  return `<section id="${folder}" class="area"><h2>${title}</h2><p class="lead">${about}</p>
<h3>另一方的操作</h3>${parts.join('') || note('这里没有需要另一方做的事。')}
<h3>页面（${links.length}）</h3><div class="tiles">${links.join('')}</div></section>`
}

/** Marks the chapter that is shown. */
const marks = ['start', ...areas.map(({ folder }) => folder)]
  .map(id => `body:has(#${id}:target, #${id} :target) nav [href="#${id}"]`)
  .join()

/** A guide for whoever tries the app: people to open it as, every page, and the buttons of the other side. */
export const panel = () => `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><link rel="icon" href="/oss/static/icon/barLogo.png">
<title>Orvessa 沙盒</title><style>${asset('style.css')}${marks}{background:#f8ebee;color:#9b1c35}</style>
<nav><h1>Orvessa 沙盒</h1><input type="search" placeholder="查找页面或操作" aria-label="查找页面或操作">
<a href="#start">从这里开始</a>${areas.map(({ folder, title }) => `<a href="#${folder}">${title}</a>`).join('')}</nav>
<main><section id="start">${start()}</section>${areas.map(chapter).join('')}</main>
<script type="module">${asset('browser.js')}</script></html>`
