/*
 * Holds the editor's toolbar as data: a row of `tools` joins a label and an icon to a tool whose
 * `apply` acts on the editor. Simple formatting comes from the helpers in `formats`. Inserting a
 * picture and clearing the editor are written out here because they wait for the user or for
 * storage, and the editor can be destroyed in between. The picture tool also reports to the
 * `uploads` it is handed.
 */
import * as icons from '@lucide/vue'
import type { Editor } from '@tiptap/core'
import type { Component } from 'vue'
import { storePicture } from '@/backend/storeFile'
import type { createUploads } from '@/composables/uploads'
import { ask, toast } from '@/host'
import { choosePictures } from '@/platform/pictures'
import { formatTime } from '@/utils/dates'
import { blockStyle, command, type Format, indent, mark, textStyle } from './formats'
import { movePicture } from './movePicture'

interface Tool extends Pick<Format, 'isOn'> {
  apply(editor: Editor, uploads: ReturnType<typeof createUploads>): unknown
}

/** The picture stands where it was asked for at once, and gets its lasting address when it is stored. */
const insertPicture: Tool = {
  async apply(editor, uploads) {
    const [file] = await choosePictures()
    // Choosing takes time, so the editor may be gone by now. Choosing nothing ends here too.
    if (!file || editor.isDestroyed) return
    const local = URL.createObjectURL(file)
    editor.commands.setImage({ src: local, alt: '图像' })
    // Destroying the editor aborts the signal that the storing was given.
    const control = new AbortController()
    editor.on('destroy', () => control.abort())
    // Called with the lasting address on success and with none on failure. It stays subscribed to
    // updates because an undo can restore the node with its local address long after the upload
    // has ended.
    function settle(src?: string) {
      const move = () => editor.isDestroyed || movePicture(editor, local, src)
      move()
      // "Undo" and "redo" bring it back as it was on its way.
      editor.on('update', move)
    }
    try {
      // `settle` is part of the tracked promise, so that promise is fulfilled only after the
      // address has been exchanged.
      await uploads.track(file, storePicture(file, { signal: control.signal }).then(settle))
    } catch {
      uploads.leaveOut(file)
      settle()
      if (!editor.isDestroyed) toast('图片上传失败，请重新添加')
    }
    // Reached after success and failure alike, and only once `settle` has run. Revoking earlier
    // would break the picture while it still shows the local address.
    URL.revokeObjectURL(local)
  },
}

const clearAll: Tool = {
  async apply(editor) {
    if (await ask({ title: '清空编辑器', text: '确定清空编辑器全部内容？' })) editor.commands.clearContent()
  },
}

const anyValue = { anyValue: true }
/**
 * `as const` keeps the level as the literal 1, which the heading command's type asks for, instead
 * of widening it to `number`.
 */
const heading = { level: 1 } as const

/**
 * The commands are callbacks, so the inserted date is worked out when the command runs and not
 * when this module loads.
 */
export const tools: [name: string, icon: Component, tool: Tool][] = [
  ['加粗', icons.Bold, mark('bold')],
  ['斜体', icons.Italic, mark('italic')],
  ['下划线', icons.Underline, mark('underline')],
  ['删除线', icons.Strikethrough, mark('strike')],
  ['左对齐', icons.TextAlignStart, blockStyle('text-align', 'left')],
  ['居中', icons.TextAlignCenter, blockStyle('text-align', 'center')],
  ['右对齐', icons.TextAlignEnd, blockStyle('text-align', 'right')],
  ['两端对齐', icons.TextAlignJustify, blockStyle('text-align', 'justify')],
  ['行高', icons.UnfoldVertical, blockStyle('line-height', '2', anyValue)],
  ['字间距', icons.UnfoldHorizontal, textStyle('letter-spacing', '2em', anyValue)],
  ['段前距', icons.ArrowDownFromLine, blockStyle('margin-top', '20px', anyValue)],
  ['段后距', icons.ArrowUpFromLine, blockStyle('margin-bottom', '20px', anyValue)],
  ['清除格式', icons.RemoveFormatting, command(chain => chain.unsetAllMarks().clearNodes())],
  ['字体', icons.Type, textStyle('font-family', 'Pacifico, cursive', anyValue)],
  ['字号', icons.ALargeSmall, textStyle('font-size', '24px')],
  // The colours are spelt as browsers read them back.
  ['文字颜色', icons.Baseline, textStyle('color', 'rgb(0, 0, 255)')],
  ['背景颜色', icons.Highlighter, textStyle('background-color', 'rgb(0, 255, 0)')],
  ['插入日期', icons.CalendarDays, command(chain => chain.insertContent(formatTime(new Date(), 'yyyy/M/d')))],
  ['勾选列表', icons.ListTodo, command(chain => chain.toggleTaskList())],
  ['编号列表', icons.ListOrdered, command(chain => chain.toggleOrderedList(), 'orderedList')],
  ['符号列表', icons.List, command(chain => chain.toggleBulletList(), 'bulletList')],
  ['撤销', icons.Undo2, command(chain => chain.undo())],
  ['重做', icons.Redo2, command(chain => chain.redo())],
  ['减少缩进', icons.ListIndentDecrease, indent(-1)],
  ['增加缩进', icons.ListIndentIncrease, indent(1)],
  ['分割线', icons.Minus, command(chain => chain.setHorizontalRule())],
  ['插入图片', icons.ImagePlus, insertPicture],
  ['标题', icons.Heading1, command(chain => chain.toggleHeading(heading), 'heading', heading)],
  ['下标', icons.Subscript, mark('subscript')],
  ['上标', icons.Superscript, mark('superscript')],
  ['清空', icons.Trash2, clearAll],
  ['从右到左', icons.PilcrowLeft, blockStyle('direction', 'rtl')],
]
