import type { ServerResponse } from 'node:http'
import { resolve } from 'node:path'
import { type Plugin, runnerImport } from 'vite'
import type { Exchange } from './server'

type Server = typeof import('./server')

const entry = resolve('sandbox/server.ts')

/** Browsers quietly repeat a request that was never answered, but not one whose answer broke off. */
function breakOff(response: ServerResponse) {
  if (!response.headersSent) response.writeHead(200, { 'content-length': 1 }).flushHeaders()
  response.destroy()
}

/** Serves the sandbox at the app's own address. While developing, it follows the changes to its code. */
export function sandbox(): Plugin {
  const answerWith =
    (load: () => Promise<Server>) =>
    (...exchange: Exchange) =>
      load()
        .then(({ respond }) => respond(...exchange))
        .catch(problem => {
          console.error(problem)
          breakOff(exchange[1])
        })
  return {
    name: 'sandbox',
    configureServer(server) {
      const load = () => server.ssrLoadModule(entry) as Promise<Server>
      server.middlewares.use(answerWith(load))
      server.printUrls = async () => {
        const { local = [], network = [] } = server.resolvedUrls ?? {}
        const { welcome } = await load()
        for (const root of [...local, ...network]) server.config.logger.info(welcome(root))
      }
    },
    configurePreviewServer({ middlewares }) {
      const loaded = runnerImport<Server>(entry)
      middlewares.use(answerWith(async () => (await loaded).module))
    },
  }
}
