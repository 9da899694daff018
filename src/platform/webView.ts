import { Browser } from '@capacitor/browser'

/** Shows a stranger's page in the phone's own web view, which knows nothing of the app, until the user closes it. */
export async function browse(address: string) {
  // An iPhone opens no address with Chinese letters or spaces as they are.
  const url = new URL(address).href
  let close = () => {}
  const closed = new Promise<void>(resolve => {
    close = resolve
  })
  const listener = await Browser.addListener('browserFinished', close)
  await Browser.open({ url })
  await closed
  await listener.remove()
}
