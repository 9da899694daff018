import { Preferences } from '@capacitor/preferences'
import { isNative } from './system'

/** A phone may empty the web view's own storage, so there the values also live in its preferences. */
export async function restoreStorage() {
  if (!isNative) return
  const { keys } = await Preferences.keys()
  for (const key of keys) {
    const { value } = await Preferences.get({ key })
    if (value !== null) localStorage.setItem(key, value)
  }
}

/** What is stored under `key`; the empty text when there is nothing, or nothing readable. */
export function stored<T = string>(key: string): T | '' {
  try {
    return JSON.parse(localStorage.getItem(key) ?? '""')
  } catch {
    return ''
  }
}

export function store(key: string, value: unknown) {
  const text = JSON.stringify(value ?? '')
  localStorage.setItem(key, text)
  if (isNative) Preferences.set({ key, value: text })
}

export function forget(key: string) {
  localStorage.removeItem(key)
  if (isNative) Preferences.remove({ key })
}
