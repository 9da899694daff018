import type { Component } from 'vue'
import { openPage, registerPages } from '@/host'
import { pages } from '@/pages/registry'
import { openApp } from './openApp'

/** Shows a component on a page of its own, at "/here". */
export async function showPage(component: Component) {
  const app = await openApp('/pages/null/main')
  registerPages([
    ...pages,
    { path: '/here', pullDown: true, component: async () => ({ default: component }) },
  ])
  openPage('/here')
  await app.settle()
  return app
}
