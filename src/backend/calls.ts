import type { Values } from '@/host'

/**
 * What each path `asks` and `answers`. It types the app's call and the sandbox's handler alike, and is filled by
 * the files in `records/`, one for each subject.
 */
// biome-ignore lint/suspicious/noEmptyInterface: only an interface can be extended from other files
export interface Calls {}

type Side<Path extends keyof Calls, Name extends string> =
  Calls[Path] extends Record<Name, infer T> ? T : unknown

/** Any call may bring the session's token. */
export type Asks<Path> = (Path extends keyof Calls ? Side<Path, 'asks'> : Values) & { token?: string }

export type Answers<Path> = Path extends keyof Calls ? Side<Path, 'answers'> : unknown

/** The arguments of a call: its parameters may be left out when none of them is needed. */
export type Params<Path> = { token: string } extends Asks<Path> ? [params?: Asks<Path>] : [params: Asks<Path>]
