import { number, refuse } from '../../../core'

/** A score of a review: 20 for each of one to five stars. */
export const scoreIn = (value: unknown) =>
  [20, 40, 60, 80, 100].find(score => score === number(value)) ?? refuse('评分不正确')
