import { ref } from 'vue'

/** Tells whether the first answers of a tab are still to come; what was refused has come, too. */
export function useArrival(load: () => Promise<unknown>) {
  const arriving = ref(true)

  async function arrive() {
    try {
      await load()
    } finally {
      arriving.value = false
    }
  }

  return { arriving, load: arrive }
}
