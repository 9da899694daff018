import Panzoom, { type PanzoomObject } from '@panzoom/panzoom'
import { onBeforeUnmount, onMounted, reactive, type ShallowRef } from 'vue'
import { assign } from '@/utils/assign'

/** What follows the map without being part of it reads this. */
export interface MapView {
  y: number
  scale: number
  /** It glides there, instead of following a finger. */
  isGliding: boolean
}

const maxScale = 2
/** A finger that moves further than this, in px, drags. */
const tapSlack = 8

/**
 * Lets a map be dragged and pinched within its parent. It moves by a transform alone, so nothing in it is drawn anew.
 * `extent` tells how far what it shows reaches from its middle.
 */
export function usePanAndPinch(
  map: Readonly<ShallowRef<HTMLElement | null>>,
  extent: () => { x: number; y: number },
) {
  const view = reactive<MapView>({ y: 0, scale: 1, isGliding: false })
  let panzoom: PanzoomObject | undefined
  let pressed = { clientX: 0, clientY: 0 }

  const frame = () => map.value?.parentElement?.getBoundingClientRect() ?? new DOMRect()

  /** Pulled beyond an edge, the map comes back. */
  function springBack() {
    if (!panzoom) return
    const scale = panzoom.getScale()
    const within = (offset: number, reach: number, room: number) => {
      const most = Math.max(0, reach - room / 2 / scale)
      return Math.min(most, Math.max(-most, offset))
    }
    const { x, y } = panzoom.getPan()
    const { width, height } = frame()
    panzoom.pan(within(x, extent().x, width), within(y, extent().y, height), { animate: true })
  }

  const isDrag = ({ clientX, clientY, detail }: MouseEvent) =>
    detail > 0 && Math.hypot(clientX - pressed.clientX, clientY - pressed.clientY) > tapSlack

  /** Zooms in fully; the element stays under the finger. */
  function zoomInOn(element: Element) {
    const around = frame()
    const { x, y, width, height } = element.getBoundingClientRect()
    const focal = {
      x: (x + width / 2 - around.x - around.width / 2) * maxScale,
      y: (y + height / 2 - around.y - around.height / 2) * maxScale,
    }
    panzoom?.zoom(maxScale, { focal, animate: true })
  }

  onMounted(() => {
    if (!map.value) return
    panzoom = Panzoom(map.value, {
      canvas: true,
      minScale: 0.5,
      maxScale,
      step: 0.6,
      cursor: 'grab',
      handleStartEvent(event) {
        if (event instanceof MouseEvent) pressed = event
      },
      setTransform(element, { x, y, scale }, options) {
        element.style.transform = `scale(${scale}) translate(${x}px, ${y}px)`
        assign(view, { y, scale, isGliding: Boolean(options?.animate) })
      },
    })
    map.value.addEventListener('panzoomend', springBack)
  })
  onBeforeUnmount(() => panzoom?.destroy())

  return { view, isDrag, zoomInOn, zoomByWheel: (event: WheelEvent) => panzoom?.zoomWithWheel(event) }
}
