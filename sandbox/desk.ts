/*
 * Builds one HTML page that lets a person play the other side of the app: test accounts, sent SMS
 * codes and one form per control. `gather` collects the controls of the subjects, and `form` turns
 * each into a button with an editable JSON field. The inline script posts that JSON to the
 * control's name and prints the reply under the form. The markup is drawn anew on each call of
 * `desk`, so new codes show only after a reload.
 */
import { type Control, text } from './core'
import { gather } from './subjects'
import { outlets } from './subjects/outlet/outlets'
import { accounts, codes, demoPassword } from './subjects/people/accounts'

/**
 * Turns the five signs that matter in markup into numeric references, so `<` becomes `&#60;`. That
 * covers text as well as quoted attributes.
 */
const safe = (value: unknown) => text(value).replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)

/**
 * Cells pass through `safe`, but heads go in as they are, so heads must be fixed words.
 */
const table = (heads: string[], rows: unknown[][]) =>
  `<table><tr>${heads.map(head => `<th>${head}</th>`).join('')}</tr>${rows
    .map(row => `<tr>${row.map(cell => `<td>${safe(cell)}</td>`).join('')}</tr>`)
    .join('')}</table>`

const people = () =>
  accounts().map(({ phone, nickName, marketId }) => {
    // An account whose `marketId` fits no outlet keeps its row, with `undefined` in the last three
    // cells.
    const outlet = outlets().find(({ id }) => id === marketId)
    return [phone, nickName, outlet?.shopName, outlet?.type, outlet?.policyFlag]
  })

const form = ([name, { example = {} }]: [string, Control]) =>
  `<form><button name="run" value="${safe(name)}">${safe(name)}</button>
<input name="params" aria-label="${safe(name)} 的参数" value="${safe(JSON.stringify(example))}"><output></output></form>`

const style = `body{max-width:60rem;margin:0 auto;padding:16px;background:#f6f4f3;color:#251d1d;font:14px/1.6 system-ui,sans-serif}
table{border-collapse:collapse}th,td{padding:4px 16px 4px 0;text-align:left}
form{display:grid;grid-template-columns:11rem 1fr;gap:8px;margin:8px 0}
button{min-height:36px;border:0;border-radius:8px;background:#9b1c35;color:#fff;font:inherit}
input{padding:0 10px;border:1px solid #d9cfcc;border-radius:8px;font:13px monospace}
output{grid-column:2;font:12px monospace;white-space:pre-wrap;overflow-wrap:anywhere}`

/**
 * Parsing the field before sending means that malformed JSON shows its error in the output and no
 * request goes out. An emptied field counts as `{}`. The handlers are set once on the forms that
 * exist, so the script has to stand after them.
 */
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

/** A page with the buttons of the other side, for whoever tries the app. */
export const desk = () => `<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>沙盒</title><style>${style}</style>
<h1>沙盒</h1>
<h2>账号</h2><p>密码都是 ${demoPassword}</p>
${table(['手机号', '昵称', '门店', 'type', 'policyFlag'], people())}
<h2>短信验证码</h2>
${codes().size ? table(['手机号', '验证码'], [...codes()]) : '<p>还没有发送过，发送后刷新本页。</p>'}
<h2>对方的操作</h2>
${[...gather(file => file.controls)].map(form).join('')}
<script>${script}</script></html>`
