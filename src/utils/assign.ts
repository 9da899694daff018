/** Changes a record in place. Unlike `Object.assign`, it takes only fields that the record has. */
export const assign = <Target extends object>(
  target: Target,
  ...changes: Partial<NoInfer<Target>>[]
): Target => Object.assign(target, ...changes)
