import { shallowRef } from 'vue'

/** Whether the phone's camera or album lies over the app, for the user to take or choose a file. */
export const choosing = shallowRef(false)
