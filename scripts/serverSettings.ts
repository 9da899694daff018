import type { Plugin } from 'vite'

/** Made for the sandbox, their usual values would lead people astray: money to an invented account, links into the phone. */
const needed = [
  'VITE_DOCUMENT_ROOT',
  'VITE_PUBLIC_ADDRESS',
  'VITE_PAYEE_COMPANY',
  'VITE_PAYEE_BANK',
  'VITE_PAYEE_ACCOUNT',
]

/** Here people would only see what was made up for the sandbox. */
const wanted = [
  'VITE_OSS_PATH',
  'VITE_SERVICE_PHONE',
  'VITE_COMPANY_NAME',
  'VITE_COMPANY_PROFILE',
  'VITE_APPRAISAL_COMPANY',
]

/** Stops a build for a real server that lacks settings, or names them at its end where it can do without. */
export function serverSettings(env: Record<string, string>): Plugin {
  const missing = (names: string[]) =>
    env.VITE_SERVER_ROOT ? names.filter(name => !env[name]).join(', ') : ''
  return {
    name: 'server-settings',
    apply: 'build',
    config() {
      if (!missing(needed)) return
      console.error(`A build that names VITE_SERVER_ROOT also needs ${missing(needed)}.`)
      process.exit(1)
    },
    closeBundle() {
      if (missing(wanted))
        console.warn(`This build shows what was made up for the sandbox: it lacks ${missing(wanted)}.`)
    },
  }
}
