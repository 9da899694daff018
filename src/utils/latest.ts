/** Of overlapping loads, only the answer to the newest is used. */
export function latest<Args extends unknown[], Answer>(
  load: (...args: Args) => Promise<Answer>,
  use: (answer: Answer) => void,
) {
  let newest = 0
  return async (...args: Args) => {
    const mine = ++newest
    const answer = await load(...args)
    if (mine === newest) use(answer)
  }
}
