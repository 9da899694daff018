import { Refused } from '@/backend/reply'
import { toast } from '@/host'

/** For `catch`: tells a refusal in the page's own words, and lets it travel on. */
export const toldAs =
  (text: string) =>
  (problem: unknown): never => {
    if (problem instanceof Refused) toast(text)
    throw problem
  }
