import { shallowRef } from 'vue'
import { useWrite } from '@/composables/useWrite'
import type { Meal, MealState } from '@/pages/common/meals/mealOrder'
import type { Action, Change, Entered } from './actions'

/** How a page reads an order, and follows what was done with it. */
interface Options {
  read(order: Meal): Promise<Meal | undefined>
  done(order: Meal, known: Partial<MealState>, change: Change): unknown
  /** Someone else may have been quicker, so the page shows how things stand. */
  failed(order: Meal): unknown
}

export type MealActions = ReturnType<typeof useMealActions>

const holds = (order: Meal, known: Partial<MealState> = {}) =>
  Object.entries(known).every(([name, value]) => String(Reflect.get(order, name)) === String(value))

/** Runs the actions of a page; `MealDialogs` draws what they ask for. */
export function useMealActions({ read, done, failed }: Options) {
  const asking = shallowRef<{ order: Meal; change: Change }>()
  const writes = new Map<Change, ReturnType<typeof writeOf>>()

  function writeOf(change: Change) {
    const { question, loadingText, send, doneText, ifFound, makes, showsIn } = change
    if (!makes) return useWrite({ send })
    return useWrite({
      key: (order: Meal, _entered: Entered) => order.id,
      question,
      loadingText,
      send,
      doneText,
      ifFound,
      async lookUp(order: Meal, entered: Entered) {
        const fresh = await read(order)
        return fresh && (showsIn?.(fresh) ?? holds(fresh, makes(entered)))
      },
      done: (_, order, entered) => done(order, makes(entered), change),
      failed: order => failed(order),
    })
  }

  function run(change: Change, order: Meal, entered: Entered) {
    const write = writes.get(change) ?? writeOf(change)
    writes.set(change, write)
    return write.act(order, entered)
  }

  function press(action: Action, order: Meal) {
    if ('open' in action) return action.open(order)
    if (!action.asks) return run(action, order, {})
    asking.value = { order, change: action }
  }

  /** Closes the dialog, and goes on where something was entered. */
  function answer(entered?: Entered) {
    const asked = asking.value
    asking.value = undefined
    return asked && entered && run(asked.change, asked.order, entered)
  }

  return { asking, press, answer }
}
