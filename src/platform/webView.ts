import { Browser } from '@capacitor/browser'

/** Shows a stranger's page in the phone's own web view, which knows nothing of the app, until the user closes it. */
export async function browse(url: string) {
  let close = () => {}
  const closed = new Promise<void>(resolve => {
    close = resolve
  })
  const listener = await Browser.addListener('browserFinished', close)
  await Browser.open({ url })
  await closed
  await listener.remove()
}
