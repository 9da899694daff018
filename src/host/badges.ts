import { reactive } from 'vue'

/** The badge of each tab, by its place in the tab bar. */
export const tabBadges = reactive<Record<number, string>>({})

export function setTabBadge(index: number, text: string) {
  tabBadges[index] = text
}

export function removeTabBadge(index: number) {
  delete tabBadges[index]
}
