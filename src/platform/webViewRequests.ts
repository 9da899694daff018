/** The steps of a request, to be called on an `XMLHttpRequest`. */
export type RequestSteps = Pick<XMLHttpRequest, 'send' | 'abort'> & {
  open(method: string, url: string): void
}

declare global {
  interface Window {
    CapacitorWebXMLHttpRequest?: RequestSteps
  }
}

/** In the installed app requests go through the phone; these steps keep one in the web view. A browser has none. */
export const webViewSteps = () => window.CapacitorWebXMLHttpRequest
