import type { Editor } from '@tiptap/core'

/** Gives a picture another address, or takes it out where there is none. "Undo" skips it: the old address is dead. */
export function movePicture({ state, view }: Editor, from: string, to?: string) {
  const { tr } = state
  state.doc.descendants(({ attrs, nodeSize }, place) => {
    if (attrs.src !== from) return
    const now = tr.mapping.map(place)
    if (to) tr.setNodeAttribute(now, 'src', to)
    else tr.delete(now, now + nodeSize)
  })
  if (tr.docChanged) view.dispatch(tr.setMeta('addToHistory', false))
}
