import type { Plugin } from 'vite'

/** Made for the sandbox, their usual values would lead people astray: money to an invented account, links into the phone. */
const needed = [
  'VITE_DOCUMENT_ROOT',
  'VITE_PUBLIC_ADDRESS',
  'VITE_PAYEE_COMPANY',
  'VITE_PAYEE_BANK',
  'VITE_PAYEE_ACCOUNT',
]

/** Stops a build for a real server that lacks settings. */
export const serverSettings = (env: Record<string, string>): Plugin => ({
  name: 'server-settings',
  apply: 'build',
  config() {
    const missing = needed.filter(name => !env[name])
    if (!env.VITE_SERVER_ROOT || !missing.length) return
    console.error(`A build that names VITE_SERVER_ROOT also needs ${missing.join(', ')}.`)
    process.exit(1)
  },
})
