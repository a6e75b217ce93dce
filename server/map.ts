// Stands in for the map service: the same questions and answers, with a few places around the yards of the seeds.
import type { ServedFile } from './files'
import { svg } from './pictures'

type PlaceSeed = [name: string, region: [province: string, city: string | null, district: string], street: string, longitude: number, latitude: number]

const wuzhong: PlaceSeed[1] = ['江苏省', '苏州市', '吴中区']
const taicang: PlaceSeed[1] = ['江苏省', '苏州市', '太仓市']
const zhangjiagang: PlaceSeed[1] = ['江苏省', '苏州市', '张家港市']
const wujin: PlaceSeed[1] = ['江苏省', '常州市', '武进区']
/**
 * Shanghai has no city level. The null becomes an empty string in the full address and an empty
 * list in the address component.
 */
const pudong: PlaceSeed[1] = ['上海市', null, '浦东新区']

const seeds: PlaceSeed[] = [
  ['恒澄熔炼车间', wuzhong, '临澄路8号', 120.6305, 31.2621],
  ['恒澄熔炼东磅房', wuzhong, '临澄路8号东门', 120.6338, 31.2629],
  ['临澄路公交首末站', wuzhong, '临澄路2号', 120.6271, 31.2602],
  ['澄湖货运停车场', wuzhong, '澄湖东路55号', 120.6402, 31.2583],
  ['恒澄胥口堆场', wuzhong, '胥口镇茅澄路215号', 120.4893, 31.2255],
  ['胥口镇废钢分拣中心', wuzhong, '胥口镇茅澄路180号', 120.4931, 31.2281],
  ['恒澄太仓码头', taicang, '浮桥镇沿江澄港路1号', 121.2039, 31.5512],
  ['太仓港澄润加油站', taicang, '浮桥镇沿江澄港路60号', 121.1985, 31.5478],
  ['沙澄废钢码头', zhangjiagang, '锦澄镇钢厂路1号', 120.6217, 31.9561],
  ['沙澄特钢三号门', zhangjiagang, '锦澄镇钢厂路9号', 120.6259, 31.9522],
  ['瑞丰武进料场', wujin, '湖塘镇鸣澄路9号', 119.9602, 31.7208],
  ['湖塘鸣澄路地磅', wujin, '湖塘镇鸣澄路21号', 119.9641, 31.7193],
  ['浦澄集装箱堆场', pudong, '外澄桥路300号', 121.5903, 31.3402],
]

/**
 * The id follows from the position: the first seed is P100, the thirteenth P112. A seed put in
 * between renumbers those after it, and the index test for the empty address then meets another
 * place.
 */
const places = seeds.map(([name, [province, city, district], street, longitude, latitude], index) => ({
  id: `P${100 + index}`,
  name,
  // What the service leaves empty comes as an empty list.
  address: index === 2 ? [] : street,
  location: `${longitude},${latitude}`,
  longitude,
  latitude,
  full: `${province}${city ?? ''}${district}${street}`,
  component: { province, city: city ?? [], district },
}))

type Place = (typeof places)[number]

const shown = ({ id, name, address, location }: Place) => ({ id, name, address, location })

/**
 * Reads "120.63,31.26" as longitude 120.63 and latitude 31.26. A missing text gives 0 and no
 * latitude, so sums made with it come out as NaN.
 */
const numbers = (text: string | null) => (text ?? '').split(',').map(Number) as [longitude: number, latitude: number]

/**
 * Measures in plain degrees, which serves to rank places but is no length in metres. The sort
 * works on a copy, so places keeps its order. Without a location every distance is NaN, which
 * sorts as equal, and the places come in the order of the seeds.
 */
function nearest(location: string | null): Place[] {
  const [longitude, latitude] = numbers(location)
  const distance = (place: Place) => Math.hypot(place.longitude - longitude, place.latitude - latitude)
  return places.toSorted((one, other) => distance(one) - distance(other))
}

const answers: Record<string, (query: URLSearchParams) => object> = {
  '/map/v3/assistant/coordinate/convert': (query) => ({ locations: query.get('locations') }),

  '/map/v3/geocode/regeo'(query) {
    // The nearest place lends its address to the point, however far away it lies. It also leads
    // the list of at most seven places: itself and six others.
    const [first, ...others] = nearest(query.get('location')) as [Place, ...Place[]]
    return { regeocode: { formatted_address: first.full, addressComponent: first.component, pois: [first, ...others.slice(0, 6)].map(shown) } }
  },

  '/map/v3/assistant/inputtips'(query) {
    const word = query.get('keywords') ?? ''
    // Filtering keeps the order by distance. An empty word is contained in every text, so it finds
    // all places.
    const found = nearest(query.get('location')).filter(({ name, full }) => name.includes(word) || full.includes(word))
    // A word that is no place comes along, as with the real service.
    return { tips: [...(found.length ? [{ id: [], name: word, address: [], location: [] }] : []), ...found.map(shown)] }
  },
}

export function answerMap(pathname: string, query: URLSearchParams): object | undefined {
  // A path without an entry gives undefined, which passes through the return below, so the caller
  // can tell that this is no question for the map.
  const answer = answers[pathname]?.(query)
  return answer && { status: '1', info: 'OK', ...answer }
}

/** Streets on a grid, and the places with their names. */
export function drawMap(pathname: string, query: URLSearchParams): ServedFile | undefined {
  if (pathname !== '/map/v3/staticmap') return undefined
  const [width, height] = (query.get('size') ?? '').split('*').map(Number) as [number, number]
  // The whole world is a square of 256 pixels at zoom 0 and doubles with each step: at zoom 15 it
  // is 8,388,608 pixels wide.
  const world = 256 * 2 ** Number(query.get('zoom'))
  const across = (longitude: number) => ((longitude + 180) / 360) * world
  // The Web Mercator projection, counted from the north: the equator lies at half the height, and
  // places further north get smaller values, as y does in SVG.
  const down = (latitude: number) => (0.5 - Math.asinh(Math.tan((latitude * Math.PI) / 180)) / (2 * Math.PI)) * world
  const [longitude, latitude] = numbers(query.get('location'))
  // The asked location is the middle of the picture, so half the size leads to its top left
  // corner. Whatever is drawn subtracts this corner.
  const [left, top] = [across(longitude) - width / 2, down(latitude) - height / 2]

  // Streets are fixed to the ground and scale with the zoom: 256 pixels apart at zoom 15, 128 at
  // zoom 14.
  const street = world / 2 ** 15
  // Starts with the last street at or before the edge and goes on past the other one. From 1000
  // over 600 pixels at a spacing of 256 it takes streets 3 to 6, drawn at -232, 24, 280 and 536.
  // Numbers count from the edge of the world, so the same fourth street is a main one in every
  // picture.
  const lines = (from: number, length: number, draw: (at: number, isMain: boolean) => string) =>
    Array.from({ length: Math.ceil(length / street) + 1 }, (_, index) => Math.floor(from / street) + index)
      .map((number) => draw(number * street - from, number % 4 === 0))
      .join('')
  const path = (d: string, isMain: boolean) => `<path d="${d}" stroke="${isMain ? '#f7d58a' : '#fff'}" stroke-width="${isMain ? 11 : 6}"/>`
  const streets = lines(left, width, (x, isMain) => path(`M${x} 0V${height}`, isMain)) + lines(top, height, (y, isMain) => path(`M0 ${y}H${width}`, isMain))
  // A dot up to 80 pixels left of the picture is kept because its name, written to the right of
  // it, may still reach in.
  const names = places
    .map((place) => [across(place.longitude) - left, down(place.latitude) - top, place.name] as const)
    .filter(([x, y]) => x > -80 && x < width + 80 && y > 0 && y < height)
    .map(([x, y, name]) => `<circle cx="${x}" cy="${y}" r="4" fill="#7d8ea1"/><text x="${x + 8}" y="${y + 4}">${name}</text>`)
    .join('')
  return svg(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="#e9eef0"/><g fill="none">${streets}</g><g font-family="sans-serif" font-size="12" fill="#46535f">${names}</g>`,
  )
}
