import { Preferences } from '@capacitor/preferences'
import { isNative } from './system'

/** A browser may refuse its storage altogether: the app then remembers what it holds itself. */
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
  if (!attempt(() => localStorage.setItem(key, text))) attempt(() => sessionStorage.setItem(key, text))
}

const drop = (key: string) =>
  attempt(() => {
    sessionStorage.removeItem(key)
    localStorage.removeItem(key)
  })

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
    return JSON.parse(sessionStorage.getItem(key) ?? localStorage.getItem(key) ?? '""')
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
