import { openPage, type Values } from '@/host'
import { getters } from '@/session'

export const openSignIn = () => openPage('/pages/login/main', { state: true })

/** Opens a page of the user's own; a guest gets the sign-in page instead. */
export const handleNavCheckLogin = (path: string, query?: Values) =>
  getters.getToken() ? openPage(path, query) : openSignIn()
