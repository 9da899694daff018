import { store, stored } from '@/platform/storage'

export const hasAcceptedPrivacy = () => Object(stored('haveRead')).value === true

/** Records the user agreement and the privacy policy as accepted: signed-in users are not asked again. */
export function acceptPrivacy() {
  store('promptShow', false)
  store('haveRead', { value: true, time: Date.now() })
}
