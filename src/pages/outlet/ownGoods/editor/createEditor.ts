import { Editor, type EditorOptions, Extension, Mark } from '@tiptap/core'
import { Image } from '@tiptap/extension-image'
import { TaskItem, TaskList } from '@tiptap/extension-list'
import { Subscript } from '@tiptap/extension-subscript'
import { Superscript } from '@tiptap/extension-superscript'
import { Placeholder } from '@tiptap/extensions'
import { StarterKit } from '@tiptap/starter-kit'

// Formats are written as inline styles, so that the markup looks the same wherever it is shown.
const textStyles = ['letter-spacing', 'font-family', 'font-size', 'color', 'background-color'] as const
const blockStyles = [
  'text-align',
  'line-height',
  'margin-top',
  'margin-bottom',
  'padding-inline-start',
  'direction',
] as const

export type TextStyle = (typeof textStyles)[number]
export type BlockStyle = (typeof blockStyles)[number]

const textStyle = (name: TextStyle) =>
  Mark.create({
    name,
    addAttributes: () => ({ value: { rendered: false } }),
    parseHTML: () => [{ style: name, getAttrs: value => ({ value }) }],
    renderHTML: ({ mark }) => ['span', { style: `${name}: ${mark.attrs.value}` }, 0],
  })

const blockStyle = (name: BlockStyle) =>
  Extension.create({
    name,
    addGlobalAttributes: () => [
      {
        types: ['paragraph', 'heading'],
        attributes: {
          [name]: {
            parseHTML: ({ style }) => style.getPropertyValue(name) || null,
            renderHTML: ({ [name]: value }) => (value ? { style: `${name}: ${value}` } : {}),
          },
        },
      },
    ],
  })

/** Readers are shown no form controls, so the box is the item's marker. */
const CheckItem = TaskItem.extend({
  renderHTML: ({ node, HTMLAttributes }) => [
    'li',
    {
      ...HTMLAttributes,
      'data-type': 'taskItem',
      style: `list-style-type: '${node.attrs.checked ? '☑' : '☐'} '`,
    },
    0,
  ],
  parseHTML: () => [{ tag: 'li[data-type="taskItem"]', priority: 51 }],
})

export const createEditor = (html: string, placeholder: string, options: Partial<EditorOptions> = {}) =>
  new Editor({
    content: html.replaceAll('<br></p>', '</p>'),
    extensions: [
      StarterKit.configure({ code: false, codeBlock: false, link: { openOnClick: false, autolink: false } }),
      Subscript.extend({ excludes: 'superscript' }),
      Superscript.extend({ excludes: 'subscript' }),
      TaskList,
      CheckItem.configure({ nested: true }),
      Image.configure({ inline: true }),
      Placeholder.configure({ placeholder }),
      ...textStyles.map(textStyle),
      ...blockStyles.map(blockStyle),
    ],
    ...options,
  })

/** A picture that is still on its way. */
const unstoredPicture = /<img [^>]*src="blob:[^>]*>/g

/** What is written; without text or picture, that is nothing. */
export function markupOf(editor: Editor) {
  // Outside the editor an empty line has no height, unless it holds a break.
  const html = editor
    .getHTML()
    .replace(unstoredPicture, '')
    .replace(/(<p(?: [^>]*)?>)<\/p>/g, '$1<br></p>')
  return editor.state.doc.textContent.trim() || html.includes('<img') ? html : ''
}
