import type { ChainedCommands, Editor } from '@tiptap/core'
import type { BlockStyle, TextStyle } from './createEditor'

/** What a tool does to the selection, and whether it shows as switched on there. */
export interface Format {
  apply(editor: Editor): unknown
  isOn?(editor: Editor): boolean
}

/** `on` names the mark or node that the command makes. */
export const command = (
  steps: (chain: ChainedCommands) => ChainedCommands,
  on?: string,
  attributes?: object,
): Format => ({
  apply: editor => steps(editor.chain().focus()).run(),
  isOn: editor => on !== undefined && editor.isActive(on, attributes),
})

export const mark = (name: string, attributes?: object) =>
  command(chain => chain.toggleMark(name, attributes), name, attributes)

/** With `anyValue`, another value of this style counts too, and a tap takes that away. */
export function textStyle(name: TextStyle, value: string, { anyValue = false } = {}): Format {
  const isOn = (editor: Editor) => editor.isActive(name, anyValue ? {} : { value })
  const apply = (editor: Editor) =>
    isOn(editor)
      ? editor.chain().focus().unsetMark(name).run()
      : editor.chain().focus().setMark(name, { value }).run()
  return { apply, isOn }
}

/** Changes a style of every paragraph that the selection touches. */
const restyle = (editor: Editor, name: BlockStyle, next: (now: string) => string) =>
  editor
    .chain()
    .focus()
    .command(({ tr }) => {
      tr.doc.nodesBetween(tr.selection.from, tr.selection.to, (node, place) => {
        if (node.isTextblock) tr.setNodeAttribute(place, name, next(node.attrs[name] ?? '') || null)
      })
      return true
    })
    .run()

export function blockStyle(name: BlockStyle, value: string, { anyValue = false } = {}): Format {
  function isOn(editor: Editor) {
    const now = editor.getAttributes('paragraph')[name] ?? editor.getAttributes('heading')[name]
    return anyValue ? Boolean(now) : now === value
  }
  function apply(editor: Editor) {
    const next = isOn(editor) ? '' : value
    restyle(editor, name, () => next)
  }
  return { apply, isOn }
}

/** An item of a list moves by a level, any other paragraph by two characters. */
export const indent = (step: 1 | -1): Format => ({
  apply(editor) {
    const item = ['taskItem', 'listItem'].find(name => editor.isActive(name))
    if (item) return editor.chain().focus()[step > 0 ? 'sinkListItem' : 'liftListItem'](item).run()
    restyle(editor, 'padding-inline-start', now => {
      const width = Math.min((Number.parseInt(now, 10) || 0) + 2 * step, 16)
      return width > 0 ? `${width}em` : ''
    })
  },
})
