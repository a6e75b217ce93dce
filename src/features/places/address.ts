import { loadRegions } from '@/components/areaSelection'
import type { MapAddress } from '@/platform/mapService'
import { pageKey } from '@/shell/stack'

/** An address taken from the map. */
export interface PickedAddress {
  name: string
  address: string
  province: string
  city: string
  district: string
  /** The address without its regions. */
  simpleAddress: string
  /** Of province, city and county; null from the first one on that the app's own regions lack. */
  addressCodelist: (string | null)[]
}

/** A form lends this to the map above it; `prop` is its own name for the field that the address is for. */
export const getAddress = pageKey<(prop: string, place: PickedAddress) => void>('getAddress')

export async function toPickedAddress(found: MapAddress, name = found.places[0]?.name): Promise<PickedAddress> {
  const { addressTextToCode } = await loadRegions()
  const { address, province, city, district } = found
  return {
    name: name || address,
    address,
    province,
    city,
    district,
    simpleAddress: address.replace(province + city + district, ''),
    addressCodelist: addressTextToCode([province, city, district]),
  }
}
