import { Browser } from '@capacitor/browser'

/** Shows a web page in the phone's own web view, which knows nothing of the app. */
export const showOutside = (address: string) =>
  // An iPhone opens no address with Chinese letters or spaces as they are.
  Browser.open({ url: new URL(address).href })

/** The same, until the user has closed it. */
export async function browse(address: string) {
  let close = () => {}
  const closed = new Promise<void>(resolve => {
    close = resolve
  })
  // Android closes it without a word for those who come back by the app's icon.
  const noteReturn = () => document.hidden || close()
  document.addEventListener('visibilitychange', noteReturn)
  const listener = await Browser.addListener('browserFinished', close)
  try {
    await showOutside(address)
    await closed
  } finally {
    document.removeEventListener('visibilitychange', noteReturn)
    await listener.remove()
  }
}
