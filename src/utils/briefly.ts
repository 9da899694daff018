const patience = 3000

/** Returns nothing where the work takes too long. */
export const briefly = <Result>(work: Promise<Result>) =>
  Promise.race([work, new Promise<undefined>(resolve => setTimeout(resolve, patience))])
