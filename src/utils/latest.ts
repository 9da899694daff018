/** Of overlapping loads, an answer is used unless one to a later load has been used already. */
export function latest<Args extends unknown[], Answer>(
  load: (...args: Args) => Promise<Answer>,
  use: (answer: Answer) => void,
  /** On where each load asks another question, so that only the answer to the newest is true. */
  { only = false } = {},
) {
  let asked = 0
  let used = 0
  return async (...args: Args) => {
    const mine = ++asked
    const answer = await load(...args)
    if (mine < (only ? asked : used)) return
    used = mine
    use(answer)
  }
}
