import { type Component, defineComponent, h, type SetupContext, shallowRef } from 'vue'
import { importCode } from '@/platform/importCode'

/**
 * A part that shows after a tap or further down: its page stands before its code has come. Where that doesn't come, the
 * page says so, and its retry asks again.
 */
export function laterPart<Part extends Component>(load: () => Promise<{ default: Part }>) {
  const part = shallowRef<Component>()
  const problem = shallowRef<unknown>()

  async function fetchPart() {
    problem.value = undefined
    try {
      part.value = (await importCode(load)).default
    } catch (found) {
      problem.value = found
    }
  }

  function setup(_: unknown, { attrs, slots }: SetupContext) {
    if (!part.value) fetchPart()
    return () => {
      if (problem.value) throw problem.value
      return part.value && h(part.value, attrs, slots)
    }
  }
  return defineComponent(setup, { inheritAttrs: false }) as unknown as Part
}
