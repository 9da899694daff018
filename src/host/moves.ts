import { ref, type TransitionHooks } from 'vue'
import { prefersRest } from '@/platform/system'
import { lastMove } from './stack'

const beyondEdge = { transform: 'translateX(100%)' }
const slide = { duration: 240, easing: 'ease-out' }
const unseen = { opacity: 0 }
const fade = { duration: 300 }

/** How many pages are on the move. */
export const moving = ref(0)

function move(page: Element, frames: Keyframe[], timing: KeyframeAnimationOptions, ended = () => {}) {
  if (prefersRest()) return ended()
  moving.value++
  page.animate(frames, timing).onfinish = () => {
    moving.value--
    ended()
  }
}

/** How pages come and go. Vue's `TransitionGroup` would measure every page first, and hold up the tap that opens one. */
export const moves: TransitionHooks<Element> = {
  mode: 'default',
  persisted: false,
  beforeEnter() {},
  enter(page) {
    if (lastMove.value === 'back') return
    if (page.classList.contains('fades')) move(page, [unseen, {}], fade)
    else if (lastMove.value === 'push') move(page, [beyondEdge, {}], slide)
  },
  leave(page, remove) {
    if (lastMove.value === 'back') move(page, [{}, beyondEdge], { ...slide, fill: 'forwards' }, remove)
    else remove()
  },
  clone: () => moves,
}
