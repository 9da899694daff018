import { shallowRef } from 'vue'

/** Whether the app may end and come back at once: behind the phone's camera or album, or to start anew. */
export const mayEnd = shallowRef(false)
