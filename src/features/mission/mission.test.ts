// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { missionEntries, missionSteps, slagFault, timeFault, toMission } from './mission'
import type { TransportMission } from '@/commands/driverRecords'

const loaded: TransportMission = {
  id: 5,
  billCode: 'YD26122305',
  createTime: 1_700_000_000_000,
  quoteCompanyName: '无锡畅达货运有限公司',
  quoteId: '00071',
  weight: 32.5,
  breed: '重废',
  startAddress: '武进',
  endAddress: '张家港',
  vehicleNo: '苏B8Y173',
  startTime: 1_700_000_100_987,
  endTime: 0,
  deliveryWeight: 32.34565,
  transportWeight: null,
  transportCinderWeight: 0,
  sysAttachment: [{ id: 71, name: '1.jpg', path: '/files/71' }],
  showUpdate: 'N',
}

it('shows what nobody has entered as empty, never as a zero', () => {
  expect(missionEntries(loaded)).toEqual({
    startTime: 1_700_000_100_000,
    endTime: null,
    deliveryWeight: '32.3457',
    transportWeight: '',
    transportCinderWeight: '',
  })
})

it('sends the whole task, and of its fields only those that the step asks for anew', () => {
  const entries = { ...missionEntries(loaded), deliveryWeight: '.5', endTime: 1_700_000_200_000, transportWeight: '12.3400' }
  const tickets = [loaded.sysAttachment![0]!, { id: 75, name: '2.jpg', path: '/files/75' }]
  const sent = { ...loaded, startTime: 1_700_000_100_000, deliveryWeight: 0.5, attachmentId: '71,75', attachment: tickets }
  expect(toMission(loaded, entries, missionSteps.start, tickets)).toEqual(sent)
  expect(toMission(loaded, entries, missionSteps.finish, tickets)).toEqual({
    ...sent,
    endTime: 1_700_000_200_000,
    transportWeight: 12.34,
    transportCinderWeight: 0,
  })
})

it.each([
  [1000, 2000, '', ''],
  [1000, 1000, '', ''],
  [1000, null, '', ''],
  [2000, 1000, '开始运输时间不能大于送达时间', '送达时间不能小于开始运输时间'],
])('a load that leaves at %s and arrives at %s', (startTime, endTime, atStart, atEnd) => {
  const entries = { ...missionEntries(loaded), startTime, endTime }
  expect([timeFault(entries, 'startTime'), timeFault(entries, 'endTime')]).toEqual([atStart, atEnd])
})

it.each([
  ['31.4', '0.2', true],
  ['31.4', '0', true],
  ['', '200', true],
  ['31.4', '200', false],
  ['31.4', '31.4000', true],
  ['0.0', '31.4', true],
])('of %s tons, %s of slag can be taken off: %s', (transportWeight, transportCinderWeight, fits) =>
  expect(slagFault({ transportWeight, transportCinderWeight, deliveryWeight: '' }) === '').toBe(fits),
)
