import type { Question } from '@/host'

/** What the user is asked before a step that cannot be taken back. */
export const thinkTwice = (text: string): Question => ({ text, cancelText: '再想想', confirmText: '确认' })
