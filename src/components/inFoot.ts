import type { InjectionKey } from 'vue'

/** True for what stands in a `BottomBar`. */
export const inFoot: InjectionKey<boolean> = Symbol('inFoot')
