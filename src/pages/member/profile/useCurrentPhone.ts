import { computed } from 'vue'
import { usePage } from '@/host'
import { getters } from '@/session'

/** The number that a change starts from. A link can name any number, so it counts only where the record has none. */
export function useCurrentPhone() {
  const { query } = usePage()
  return computed(() => getters.getUserInfo().phone || query.phone || '')
}
