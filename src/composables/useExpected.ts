import { shallowReactive } from 'vue'
import { complain, ignoreFailed, quietly, quietState, Refused } from '@/backend/reply'
import { endOutcome } from '@/host'

interface Change<Value> {
  value: Value
  taken?: boolean
}

/**
 * For small changes that must not hold the page: a quantity, a mark, a star. The new value shows at once, is taken
 * back when its call fails, and gives way to the first reading that began after the server had taken it.
 */
export function useExpected<Value>(load: () => Promise<boolean>) {
  /** By key, so that a change draws only what shows it. */
  const changes = shallowReactive(new Map<unknown, Change<Value>[]>())
  let answered: Promise<unknown> = Promise.resolve()

  function drop(key: unknown, gone: Change<Value>[]) {
    const left = changes.get(key)?.filter(change => !gone.includes(change))
    if (left?.length) changes.set(key, left)
    else changes.delete(key)
  }

  /** Call this in place of `load` wherever the page reloads. */
  async function reload() {
    const known = [...changes].filter(([, all]) => all.every(({ taken }) => taken))
    const came = await load()
    if (came) for (const [key, all] of known) drop(key, all)
    return came
  }

  async function change(key: unknown, value: Value, call: Promise<unknown>) {
    endOutcome()
    const mine: Change<Value> = { value }
    changes.set(key, [...(changes.get(key) ?? []), mine])
    answered = Promise.allSettled([answered, call])
    try {
      await call
      mine.taken = true
    } catch (problem) {
      drop(key, [mine])
      if (problem instanceof Refused && problem.state === quietState) complain(problem.message)
      ignoreFailed(problem)
    }
    await quietly(reload)
  }

  return {
    change,
    reload,
    /** What to show in place of the server's value, if anything. */
    of: (key: unknown) => changes.get(key)?.at(-1)?.value,
    /** True until what depends on a change, such as a total, has been reloaded. */
    waiting: () => changes.size > 0,
    /** Settles when every call so far has ended. */
    answered: () => answered,
  }
}
