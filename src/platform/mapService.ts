// The map service, by its web interface: no foreign code runs in the app. Another service takes its place here.
import { getText } from './network'
import { findPosition, type Position } from './position'
import { readObject } from '@/util/json'
import { settings } from '@/util/settings'

/** On the service's map, which lies some hundred metres beside the satellites' globe. */
export type MapPoint = Position

export interface MapPlace {
  id: string
  name: string
  address: string
  point: MapPoint
}

export interface MapAddress {
  address: string
  province: string
  city: string
  district: string
  /** What lies around, the nearest first. */
  places: MapPlace[]
}

/** What the service leaves empty comes as an empty list. */
type MapText = string | []

interface Place {
  id: MapText
  name: MapText
  address: MapText
  /** "longitude,latitude" */
  location: MapText
}

const { key, service } = settings.map

const textOf = (text: MapText | undefined): string => (typeof text === 'string' ? text : '')

const write = ({ longitude, latitude }: MapPoint): string => `${longitude.toFixed(6)},${latitude.toFixed(6)}`

function readPoint(text: string): MapPoint | null {
  const [longitude = NaN, latitude = NaN] = text.split(',').map(parseFloat)
  return Number.isFinite(longitude) && Number.isFinite(latitude) ? { longitude, latitude } : null
}

/** A bus line, or a word that is no place, has no point: it cannot be chosen. */
const readPlaces = (places: readonly Place[] | undefined): MapPlace[] =>
  (places ?? []).flatMap(({ id, name, address, location }) => {
    const point = readPoint(textOf(location))
    return point ? { id: textOf(id) || write(point), name: textOf(name), address: textOf(address), point } : []
  })

const addressOf = (path: string, query: Record<string, string>): string => `${service}/v3/${path}?${new URLSearchParams({ key, ...query })}`

/** Rejects with the service's own words. */
async function ask<Reply>(path: string, query: Record<string, string>): Promise<Reply> {
  const text = await getText(addressOf(path, query)).then(
    ({ body }) => body,
    () => '',
  )
  const reply = readObject<Reply & { status?: string; info?: string }>(text)
  if (reply?.status !== '1') throw reply?.info || '地图服务暂时无法使用，请稍后重试'
  return reply
}

/** Where this device is. */
export async function locate(): Promise<MapPoint> {
  const { locations } = await ask<{ locations: string }>('assistant/coordinate/convert', {
    coordsys: 'gps',
    locations: write(await findPosition()),
  })
  return readPoint(locations)!
}

/** What is at a point, and around it. */
export async function lookUp(point: MapPoint): Promise<MapAddress> {
  const { regeocode } = await ask<{
    regeocode: { formatted_address: MapText; addressComponent: Record<'province' | 'city' | 'district', MapText>; pois?: Place[] }
  }>('geocode/regeo', { extensions: 'all', location: write(point) })
  const { province, city, district } = regeocode.addressComponent
  return {
    address: textOf(regeocode.formatted_address),
    province: textOf(province),
    // A city that is a province, or a county without a city, has none of its own.
    city: textOf(city) || textOf(province),
    district: textOf(district),
    places: readPlaces(regeocode.pois),
  }
}

/** Places for a word, those near a point first. */
export async function suggest(keywords: string, near?: MapPoint): Promise<MapPlace[]> {
  const { tips } = await ask<{ tips?: Place[] }>('assistant/inputtips', { keywords, ...(near && { location: write(near) }) })
  return readPlaces(tips)
}

/** A picture of the map: `width` and `height` in px at a scale of 1, drawn twice as fine. */
export const mapPicture = (centre: MapPoint, zoom: number, width: number, height: number): string =>
  addressOf('staticmap', { location: write(centre), zoom: String(zoom), size: `${width}*${height}`, scale: '2' })
