/*
 * Checks what signing in, expiring and signing out leave in memory and in the phone's storage.
 * Most tests call the session's functions directly and use resetStore as a restart: it empties the
 * memory but not the storage, so the getters fall back to what was stored. The last test opens the
 * whole app, as it needs a dialog and a page to go to.
 */
import { beforeEach, expect, test } from 'vitest'
import { computed } from 'vue'
import { notices } from '@/host/feedback'
import { stored } from '@/platform/storage'
import { openApp } from '@/testing/openApp'
import { clearSession, commit, getters, storeSignIn, tokenExpired } from '.'
import { doubtsOf, findDoubt, noteDoubt } from './doubts'
import { resetStore } from './store'

beforeEach(() => {
  localStorage.clear()
  resetStore()
})

test('the session outlives a restart, and the password never reaches the storage', () => {
  expect(getters.getToken()).toBe('')
  storeSignIn('T1', { id: 7, openId: 'o7', phone: '13800000001', pwd: 'abcdef', marketId: 3, shopId1: 0 })
  expect(getters.getUserInfo().pwd).toBe('abcdef')

  resetStore()
  expect(getters.getToken()).toBe('T1')
  expect(getters.getUserInfo()).toMatchObject({ id: 7, pwd: '1' })
  // No `shopId` was given and `shopId1` is 0; storeUser stores both as '', while the market's 3
  // stays a number.
  expect([stored('marketId'), stored('shopId'), stored('supplyId')]).toEqual([3, '', ''])

  // As a mutation, `getToken` sets the same field as `setToken`, but commit writes to the storage
  // only for the latter.
  commit('getToken', 'only for now')
  expect([getters.getToken(), stored('token')]).toEqual(['only for now', 'T1'])
})

test('signing out leaves nothing behind; an expired session keeps the open id', () => {
  storeSignIn('T1', { id: 7, openId: 'o7', marketId: 3 })
  clearSession({ hasExpired: true })
  expect([getters.getToken(), getters.getUserInfo(), getters.getOpenId()]).toEqual(['', {}, 'o7'])
  clearSession()
  expect(getters.getOpenId()).toBe('')
  expect([stored('token'), stored('marketId'), stored('userInfo')]).toEqual(['', '', {}])
})

test('what depends on the user follows a sign-out that comes after a restart', () => {
  storeSignIn('T1', { id: 7 })
  resetStore()
  const isGuest = computed(() => !getters.getToken())
  expect(isGuest.value).toBe(false)
  // The token in memory goes from undefined to '', which is what makes the computed run again. Had
  // it started as '', isGuest would stay false.
  clearSession()
  expect(isGuest.value).toBe(true)
})

test('what one user has left in doubt is not taken for another’s', () => {
  const doubt = { kind: 'withdrawal', target: '' }
  storeSignIn('T1', { id: 7 })
  noteDoubt(doubt)
  storeSignIn('T2', { id: 8 })
  expect([findDoubt('withdrawal', ''), doubtsOf('withdrawal')]).toEqual([undefined, []])
  // Both changes of user run forgetTraces, and the doubt has to survive them.
  storeSignIn('T3', { id: 7 })
  expect(findDoubt('withdrawal', '')).toMatchObject(doubt)
})

test('several expired calls open one dialog, which leads to signing in', async () => {
  const app = await openApp('/pages/null/main')
  tokenExpired()
  tokenExpired()
  await app.settle()
  expect(document.querySelectorAll('[role=dialog]')).toHaveLength(1)
  await app.back()
  expect(getters.getToken()).not.toBe('')

  tokenExpired()
  await app.settle()
  await app.tap('确定')
  expect(app.path()).toBe('/pages/login/account')
  expect(getters.getToken()).toBe('')
  expect(notices.toast).toBeUndefined()
})
