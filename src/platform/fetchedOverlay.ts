import type { Component } from 'vue'
import ActionSheet from './ActionSheet.vue'
import { importCode } from './importCode'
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
  const code = await fetchedCode(fetch)
  fetching.delete(fetch)
  return code && overlay<T>(code.default, props)
}

/** The code that a tap needs. When it doesn't come, the user may ask for it again. */
async function fetchedCode<T>(fetch: () => Promise<T>): Promise<T | undefined> {
  try {
    return await importCode(fetch)
  } catch (problem) {
    console.error(problem)
  }
  const answer = await overlay(ActionSheet, { title: '没有加载成功', lines: ['重试'] })
  return answer === undefined ? undefined : fetchedCode(fetch)
}
