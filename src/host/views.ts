import { type Component, markRaw } from 'vue'
import { importCode } from '@/platform/importCode'
import type { PageRow } from './stack'

/** The components of pages that were opened before, so that they are drawn at once the next time. */
const loaded = new Map<PageRow['component'], Component>()

export const loadedView = ({ component }: PageRow) => loaded.get(component)

export async function loadView({ component }: PageRow, fetch = importCode) {
  const view = markRaw((await fetch(component)).default)
  loaded.set(component, view)
  return view
}
