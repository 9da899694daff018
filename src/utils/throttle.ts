/** Runs at once, and drops further calls until more than `wait` ms have passed. */
export function throttle<Args extends unknown[]>(run: (...args: Args) => unknown, wait = 1500) {
  let last = Number.NEGATIVE_INFINITY
  return (...args: Args) => {
    if (Date.now() - last <= wait) return
    last = Date.now()
    run(...args)
  }
}

/** Runs once the calls have paused for `wait` ms, with the last call's arguments. */
export function debounce<Args extends unknown[]>(run: (...args: Args) => unknown, wait: number) {
  let timer: ReturnType<typeof setTimeout>
  return (...args: Args) => {
    clearTimeout(timer)
    timer = setTimeout(run, wait, ...args)
  }
}
