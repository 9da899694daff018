/** Returns nothing where the work takes longer than `patience` ms. */
export const briefly = <Result>(work: Promise<Result>, patience = 3000) =>
  Promise.race([work, new Promise<undefined>(resolve => setTimeout(resolve, patience))])
