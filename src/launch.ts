import { pushClientId } from './platform/push'

export let $isResolve = () => {}

/** Resolves when the app has been launched. */
export const $onLaunched = new Promise<void>(resolve => {
  $isResolve = resolve
})

/** Runs once, when the app starts. Nothing waits for what it sets off, and its failures stay unseen. */
export function onLaunch() {
  setTimeout(checkVersion, 1000)
  pushClientId()
  $isResolve()
}

/** Left until the first page has been shown. */
async function checkVersion() {
  const { offerUpdate } = await import('@/version')
  await offerUpdate()
}
