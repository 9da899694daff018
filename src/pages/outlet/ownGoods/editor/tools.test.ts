/*
 * Applies editor tools by name to a small piece of markup, then checks the markup written and the
 * tools shown as switched on. `write` makes a new editor for each call, so feeding its result back
 * in proves that the styles survive storing and loading.
 */
import { expect, onTestFinished, test } from 'vitest'
import { createUploads } from '@/composables/uploads'
import { createEditor, markupOf } from './createEditor'
import { tools } from './tools'

function write(html: string, ...names: string[]) {
  const editor = createEditor(html, '')
  onTestFinished(() => editor.destroy())
  // Position 1 is just inside the first paragraph, so 1 to 2 selects its first character.
  editor.commands.setTextSelection({ from: 1, to: 2 })
  for (const name of names) tools.find(([one]) => one === name)?.[2].apply(editor, createUploads())
  // Tools without `isOn` are left out, and names come in the order of `tools`, not of the taps.
  const on = tools.flatMap(([name, , { isOn }]) => (isOn?.(editor) ? name : []))
  return { html: markupOf(editor), on }
}

test.each([
  ['加粗 斜体', /<strong><em>酒/, '加粗 斜体'],
  ['加粗 加粗', /^<p>酒<\/p>$/, ''],
  ['居中 右对齐 行高', /<p style="text-align: right; line-height: 2;?">/, '右对齐 行高'],
  ['段前距 段前距', /^<p>酒<\/p>$/, ''],
  ['字号 文字颜色', /font-size: 24px.*color: rgb\(0, 0, 255\)/, '字号 文字颜色'],
  ['标题 从右到左', /<h1 style="direction: rtl;?">/, '标题 从右到左'],
  ['下标 上标', /<p><sup>酒<\/sup>/, '上标'],
  ['编号列表', /<ol><li><p>酒/, '编号列表'],
  ['勾选列表', /<li [^>]*☐[^>]*><p>酒/, ''],
  ['增加缩进 增加缩进 减少缩进', /padding-inline-start: 2em/, ''],
  ['字体 居中 清除格式', /^<p>酒<\/p>$/, ''],
])('%s is written, marked, and read back alike', (names, markup, marked) => {
  const { html, on } = write('<p>酒</p>', ...names.split(' '))
  expect(html).toMatch(markup)
  expect(on.join(' ')).toBe(marked)
  expect(write(html).html).toBe(html)
})

test('an empty line keeps its height, and a script does not get in', () => {
  const { html } = write('<p>上</p><p><br></p><p onclick="run()">下<script>run()</script></p>')
  expect(html).toBe('<p>上</p><p><br></p><p>下</p>')
})
