import { shallowReactive } from 'vue'
import { ignoreFailed, NoAnswer, Refused } from '@/backend/reply'
import { toast } from '@/host'
import type { looseCodes } from './looseCodes'
import { useScanSession } from './useScanSession'

export interface Holding<Case> {
  /** Has the server hold a case. Returns its row, or the reason why it is not taken. */
  hold(code: string): Promise<Case | string>
  /** The server also holds a case that it turns down. */
  holdsRefused?: boolean
}

export const tell = (text: string): undefined => void toast(text, { duration: 2000 })

/** Asks the server for each scanned case, until it counts (`taken`) or is refused with a reason. */
export function useCaseHolding<Case extends { code: string }>(
  { hold, holdsRefused }: Holding<Case>,
  loose: ReturnType<typeof looseCodes>,
  taken: (row: Case, scanned: string) => void,
) {
  /** The reasons by code, the oldest first. */
  const refused = shallowReactive(new Map<string, string>())
  const tidied = loose.releaseUnlessSaved(loose.all()).catch(ignoreFailed)

  function reasonFor(problem: unknown) {
    if (!(problem instanceof Refused)) throw problem
    return problem.message || '该条码没有被接受'
  }

  function askFor(code: string) {
    loose.add(code)
    return hold(code).catch(problem => {
      if (problem instanceof NoAnswer) loose.mayArrive.add(code)
      return reasonFor(problem)
    })
  }

  /** What stands in the way of a repeated hold may be the first one, whose answer was lost. */
  const askAnew = (code: string) => loose.releaseUnlessSaved([code]).then(() => askFor(code), reasonFor)

  const session = useScanSession(async code => {
    refused.delete(code)
    // A save may have arrived without an answer, before the app ended.
    if ((await tidied)?.includes(code)) return void refused.set(code, '该条码已保存')
    const isRepeated = loose.all().includes(code)
    const first = await askFor(code)
    const answer = typeof first === 'string' && isRepeated ? await askAnew(code) : first
    if (typeof answer === 'string') return turnDown(code, answer, isRepeated)
    loose.rename(code, answer.code)
    taken(answer, code)
  })

  async function turnDown(code: string, reason: string, isRepeated: boolean) {
    refused.set(code, reason)
    tell(reason)
    if (holdsRefused) await loose.releaseUnlessSaved([code]).catch(ignoreFailed)
    else if (!isRepeated) loose.strike([code])
  }

  /** Takes a code that does not count off the form. One without an answer stays noted until it is released. */
  function dismiss(code: string) {
    if (refused.delete(code) || !session.giveUp(code)) return
    return loose.releaseUnlessSaved([code]).catch(ignoreFailed)
  }

  return { ...session, refused, dismiss }
}
