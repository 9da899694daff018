import { Preferences } from '@capacitor/preferences'
import { isNative } from './system'

/** What no storage takes: some browsers refuse it altogether. This lasts as long as the app is open. */
const memory = new Map<string, string>()

function attempt(run: () => void) {
  try {
    run()
    return true
  } catch {
    return false
  }
}

/** What the lasting storage has no room for is kept until the app or its tab is closed. */
function keep(key: string, text: string) {
  // What was there is out of date, and would be read again where the new value finds no room.
  drop(key)
  const isKept =
    attempt(() => localStorage.setItem(key, text)) || attempt(() => sessionStorage.setItem(key, text))
  if (!isKept) memory.set(key, text)
}

function drop(key: string) {
  memory.delete(key)
  attempt(() => {
    sessionStorage.removeItem(key)
    localStorage.removeItem(key)
  })
}

/** A phone may empty the web view's own storage, so there the values also live in its preferences. */
export async function restoreStorage() {
  if (!isNative) return
  const { keys } = await Preferences.keys()
  for (const key of keys) {
    const { value } = await Preferences.get({ key })
    if (value !== null) keep(key, value)
  }
}

/** What is stored under `key`; the empty text when there is nothing, or nothing readable. */
export function stored<T = string>(key: string): T | '' {
  try {
    return JSON.parse(memory.get(key) ?? sessionStorage.getItem(key) ?? localStorage.getItem(key) ?? '""')
  } catch {
    return ''
  }
}

export function store(key: string, value: unknown) {
  const text = JSON.stringify(value ?? '')
  keep(key, text)
  if (isNative) Preferences.set({ key, value: text })
}

export function forget(key: string) {
  drop(key)
  if (isNative) Preferences.remove({ key })
}
