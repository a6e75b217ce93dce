import type { MapPoint } from '@/platform/mapService'

/** How wide the whole world is, in px. */
const worldAt = (zoom: number): number => 256 * 2 ** zoom

/** A point in px from the map's north-west corner, as maps of streets are drawn. */
export function toPixels({ longitude, latitude }: MapPoint, zoom: number): [x: number, y: number] {
  const world = worldAt(zoom)
  return [((longitude + 180) / 360) * world, (0.5 - Math.asinh(Math.tan((latitude * Math.PI) / 180)) / (2 * Math.PI)) * world]
}

export function toPoint([x, y]: readonly [x: number, y: number], zoom: number): MapPoint {
  const world = worldAt(zoom)
  return {
    longitude: (x / world) * 360 - 180,
    latitude: (Math.atan(Math.sinh((0.5 - y / world) * 2 * Math.PI)) * 180) / Math.PI,
  }
}
