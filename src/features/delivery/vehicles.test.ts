import { expect, test } from 'vitest'
import { readVehicle, toDeliveryVehicle, vehicleForms } from './vehicles'
import { asDeclared, onlyTold } from '@/commands/declared'
import type { DeliveryVehicle } from '@/commands/deliveryRecords'

test.each([
  [{}, {}],
  [{ sellerMaterialName: null }, { sellerMaterialName: null }],
  [
    { buyerMaterialName: '恒澄胥口堆场', weight: 31.5 },
    { buyerMaterialName: '恒澄胥口堆场', weight: 31.5 },
  ],
])('what a shipment does not ask of a vehicle goes back as it came: %j', (told, kept) => {
  const vehicle = asDeclared<DeliveryVehicle>({ id: 7, vehicleNo: '苏E7K812', vehicleColour: '2', ...told })
  const { sellerMaterialName, buyerMaterialName, weight } = JSON.parse(JSON.stringify(toDeliveryVehicle(readVehicle(vehicle, ''), vehicleForms.shipment), onlyTold))
  expect({ sellerMaterialName, buyerMaterialName, weight }).toEqual(kept)
})
