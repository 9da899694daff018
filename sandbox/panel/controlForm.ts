/*
 * Turns a control's `example` into a form with one field per plain value. `leaves` flattens the
 * example into paths, `input` picks the element by the type of the value, and `controlForm` adds
 * captions and the button. The field names and `data-kind` are the contract with the browser
 * script, which rebuilds the nested record from them.
 */
import type { Control } from '../core'
import { safe } from '../markup'

/** What the usual parameters are called; any other goes by its name. */
const captions: Record<string, string> = {
  amount: '金额',
  approve: '通过',
  approved: '通过',
  balance: '余额',
  code: '码',
  content: '内容',
  count: '数量',
  emsCode: '运单号',
  emsName: '快递公司',
  goodsId: '商品编号',
  id: '编号',
  kind: '种类',
  marketId: '商场编号',
  ms: '毫秒',
  orderNum: '订单号',
  path: '接口',
  phone: '手机号',
  points: '积分',
  shopId: '店铺编号',
  skuId: '规格编号',
  status: '状态',
  step: '步骤',
  stock: '数量',
  title: '标题',
  type: '类型',
  userId: '用户编号',
  vId: '优惠券编号',
}

/** The plain values of an example, each with the way to it: `lines.0.stock`. */
const leaves = (value: unknown, way: string[] = []): [way: string[], value: unknown][] =>
  value && typeof value === 'object'
    ? Object.entries(value).flatMap(([key, inner]) => leaves(inner, [...way, key]))
    : [[way, value]]

function input(name: string, value: unknown, choices?: Record<string, string>) {
  // The type of the example value decides how the browser converts the answer, so an example of
  // `5` sends a number and `'5'` sends text.
  const named = `name="${safe(name)}" data-kind="${typeof value}"`
  if (typeof value === 'boolean') return `<input type="checkbox" ${named} ${value ? 'checked' : ''}>`
  if (!choices) return `<input ${named} value="${safe(value)}" placeholder="可不填">`
  const options = Object.entries(choices).map(
    ([key, words]) =>
      `<option value="${safe(key)}" ${key === String(value) ? 'selected' : ''}>${safe(words)}</option>`,
  )
  return `<select ${named}>${options.join('')}</select>`
}

export function controlForm([name, { label, about, example = {}, choices = {} }]: [string, Control]) {
  const fields = leaves(example).map(([way, value]) => {
    // The last step that isn't a number names the field: `lines.0.stock` gives `stock`, and
    // `ids.0` gives `ids`. Captions and choices are both looked up by it.
    const key = way.findLast(step => Number.isNaN(Number(step))) ?? ''
    const caption = captions[key] ? `${captions[key]} <small>${safe(key)}</small>` : safe(key)
    return `<label><span>${caption}</span>${input(way.join('.'), value, choices[key])}</label>`
  })
  return `<form id="${safe(name)}" data-control="${safe(name)}"><p>${safe(about)}</p>
<div class="fields">${fields.join('')}<button>${safe(label)}</button></div><output></output></form>`
}
