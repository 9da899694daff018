import { md5 } from '../utils/md5'

/** Which digits of a digest the server keeps in place of a password. */
export const keptDigits = [8, 24] as const

export const RSAencipher = (password: string) => md5(password).slice(...keptDigits)
