import { App } from '@capacitor/app'
import { versionCode as code, version as name } from '../../package.json'
import { isNative } from './system'

const installed = { name, code }

/** Run at start-up, so that everything later can read the version at once. */
export async function restoreVersion() {
  if (!isNative) return
  const { version, build } = await App.getInfo()
  Object.assign(installed, { name: version, code: Number(build) })
}

export const installedVersion = (): { name: string; code: number } => installed
