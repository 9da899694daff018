export { loginTips, tokenExpired } from './expiry'
export { refreshOpenCases, showOpenCases } from './openCases'
export { clearSession, refreshUser, storeSignIn } from './signIn'
export { commit, getters, type MallLocation, type UserPosition } from './store'
