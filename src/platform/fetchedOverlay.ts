import type { Component } from 'vue'
import ActionSheet from './ActionSheet.vue'
import { overlay } from './overlay'

type Fetch = () => Promise<{ default: Component }>
const fetching = new Set<Fetch>()

/** `overlay`, for a component whose code may have to be fetched first. An impatient second tap shows no second one. */
export async function fetchedOverlay<T>(
  fetch: Fetch,
  props?: Record<string, unknown>,
): Promise<T | undefined> {
  if (fetching.has(fetch)) return
  fetching.add(fetch)
  const code = await fetch().catch(console.error)
  fetching.delete(fetch)
  if (code) return overlay<T>(code.default, props)
  const answer = await overlay<number>(ActionSheet, { title: '没有加载成功', lines: ['重试'] })
  return answer === undefined ? undefined : fetchedOverlay<T>(fetch, props)
}
