import { store } from '@/platform/storage'

/** Records the user agreement and the privacy policy as accepted: signed-in users are not asked again. */
export function acceptPrivacy() {
  store('promptShow', false)
  store('haveRead', { value: true, time: Date.now() })
}
