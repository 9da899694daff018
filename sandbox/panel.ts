import type { Control } from './core'
import { safe } from './markup'
import { type Brings, subjects } from './subjects'

const form = ([name, { about, example = {} }]: [string, Control]) =>
  `<form><p>${safe(about)}</p><button name="run" value="${safe(name)}">${safe(name)}</button>
<input name="params" aria-label="${safe(name)} 的参数" value="${safe(JSON.stringify(example))}"><output></output></form>`

function chapter([folder, files]: [string, Brings[]]) {
  const sections = files.flatMap(({ panel = {} }) => Object.entries(panel))
  const controls = files.flatMap(({ controls = {} }) => Object.entries(controls))
  return {
    folder,
    title: safe(files.find(file => file.panelTitle)?.panelTitle ?? folder),
    body: [...sections.map(([name, draw]) => `<h3>${safe(name)}</h3>${draw()}`), ...controls.map(form)].join(
      '',
    ),
  }
}

const style = `body{max-width:60rem;margin:0 auto;padding:16px;background:#f6f4f3;color:#251d1d;font:14px/1.6 system-ui,sans-serif}
a{color:#9b1c35}nav{display:flex;flex-wrap:wrap;gap:4px 20px}h2{margin:0}
section{margin:16px 0;padding:16px 20px;border-radius:12px;background:#fff;overflow-x:auto}
table{border-collapse:collapse}th,td{padding:4px 16px 4px 0;text-align:left}
.codes{display:grid;grid-template-columns:repeat(auto-fill,minmax(11rem,1fr));gap:32px}
figure{margin:0;text-align:center;overflow-wrap:anywhere}figure img{width:100%;height:9rem}code{user-select:all}
form{display:grid;grid-template-columns:11rem minmax(0,1fr);gap:4px 8px;margin:12px 0 0}form p{grid-column:1/-1;margin:0}
button{min-height:36px;border:0;border-radius:8px;background:#9b1c35;color:#fff;font:inherit;cursor:pointer}
input{padding:0 10px;border:1px solid #d9cfcc;border-radius:8px;font:13px monospace}
output{grid-column:2;font:12px monospace;white-space:pre-wrap;overflow-wrap:anywhere}`

const script = `for (const form of document.forms) form.onsubmit = async event => {
  event.preventDefault()
  const [output] = form.getElementsByTagName('output')
  try {
    const params = JSON.stringify(JSON.parse(form.params.value || '{}'))
    const response = await fetch(form.run.value, { method: 'POST', body: params })
    output.value = JSON.stringify(await response.json(), null, 1)
  } catch (problem) {
    output.value = problem
  }
}`

/** Whoever comes here needs an account first. */
const isFirst = ({ folder }: { folder: string }) => Number(folder === 'common/people')

/** A page with the buttons of the other side, for whoever tries the app. */
export function panel() {
  const chapters = [...subjects()]
    .map(chapter)
    .filter(({ body }) => body)
    .sort((one, other) => isFirst(other) - isFirst(one))
  return `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><link rel="icon" href="/oss/static/icon/barLogo.png">
<title>沙盒</title><style>${style}</style><h1>沙盒</h1>
<nav>${chapters.map(({ folder, title }) => `<a href="#${folder}">${title}</a>`).join('')}</nav>
${chapters.map(({ folder, title, body }) => `<section id="${folder}"><h2>${title}</h2>${body}</section>`).join('')}
<script>${script}</script></html>`
}
