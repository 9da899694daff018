/*
 * Wraps a Leaflet map in a few methods that take plain positions, so callers handle no Leaflet
 * objects. Markers from `showMarkers` share one layer group and are replaced together, while the
 * phone's own marker lies outside it. The map follows the size of its element until `remove` is
 * called.
 */
import 'leaflet/dist/leaflet.css'
import * as leaflet from 'leaflet'
import { mapTiles } from '@/settings'
import type { MapMarker } from './MapView.vue'
import type { Position } from './position'

const firstZoom = 15
const markerSize = 40
/** Around the points that are brought into view, in px. */
const margin = 70

const pointOf = ({ latitude, longitude }: Position) => leaflet.latLng(latitude, longitude)

/** Built of elements, since the library would take a text for markup. */
function iconOf({ icon, label }: MapMarker) {
  const html = document.createElement('div')
  html.append(Object.assign(document.createElement('img'), { src: icon, alt: '' }))
  if (label) html.append(Object.assign(document.createElement('span'), { textContent: label }))
  return leaflet.divIcon({ html, className: 'marker', iconSize: [markerSize, markerSize] })
}

/** Draws a map into an element. All positions are in the coordinates of `currentPosition`. */
export function createMap(element: HTMLElement, centre: Position) {
  const map = leaflet.map(element, { zoomControl: false, attributionControl: false, minZoom: 3, maxZoom: 18 })
  map.setView(pointOf(centre), firstZoom)
  // Without an address for tiles the map still works, on an empty ground.
  if (mapTiles) leaflet.tileLayer(mapTiles).addTo(map)
  const markers = leaflet.layerGroup().addTo(map)

  // Leaflet remembers its size, and would place things wrongly after the element changes.
  const watcher = new ResizeObserver(() => map.invalidateSize())
  watcher.observe(element)

  return {
    centreOn: (position: Position) => map.setView(pointOf(position), undefined, { animate: false }),
    /** Brings all points into view. */
    fit(points: Position[]) {
      const { x, y } = map.getSize()
      // The margin is taken from both sides, so a map 140 px wide or high has no room left for the
      // points.
      if (!points.length || Math.min(x, y) <= 2 * margin) return
      const bounds = leaflet.latLngBounds(points.map(pointOf))
      map.fitBounds(bounds, { padding: [margin, margin], maxZoom: 17, animate: false })
    },
    showMarkers(all: MapMarker[]) {
      markers.clearLayers()
      // Leaflet stacks markers by their place on the screen; steps of 1000 put later ones on top
      // instead.
      for (const [nth, marker] of all.entries())
        leaflet
          .marker(pointOf(marker), {
            icon: iconOf(marker),
            interactive: false,
            keyboard: false,
            zIndexOffset: nth * 1000,
          })
          .addTo(markers)
    },
    showPhone(position: Position) {
      const icon = leaflet.divIcon({ className: 'phone', iconSize: [18, 18] })
      // Added to the map itself, so `showMarkers` doesn't clear it away.
      leaflet.marker(pointOf(position), { icon, title: '我的位置', keyboard: false }).addTo(map)
    },
    remove() {
      // Stopped first, so that no change of size reaches a removed map.
      watcher.disconnect()
      map.remove()
    },
  }
}
