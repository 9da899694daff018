import type { Plugin } from 'vite'

/** Vite refuses to serve the same folder twice, with a stack trace. Its first line, which says where the first one is, will do. */
export const oneServer = (): Plugin => ({
  name: 'one-server',
  apply: 'serve',
  configResolved({ plugins }) {
    const lock = plugins.find(({ name }) => name === 'vite:command-lock')
    const check = lock?.configureServer
    if (!lock || typeof check !== 'function') return
    lock.configureServer = async function (server) {
      try {
        await check.call(this, server)
      } catch (problem) {
        console.error(problem instanceof Error ? problem.message.split('\n')[0] : problem)
        process.exit(1)
      }
    }
  },
})
