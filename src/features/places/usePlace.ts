import { computed, ref, shallowRef } from 'vue'
import { toPickedAddress, type PickedAddress } from './address'
import { locate, lookUp, type MapPlace, type MapPoint } from '@/platform/mapService'
import { tell } from '@/shell/feedback'
import { isOnTop } from '@/shell/page'

interface Choice {
  point: MapPoint
  /** The place that was tapped; none for where the user is. */
  place?: MapPlace
}

/**
 * The place that is chosen on the map: first where the user is, then each that he taps. Until the service has said what is
 * there, the marker stands at the new place already; when it cannot say, the marker goes back.
 */
export function usePlace() {
  const own = shallowRef<MapPoint>()
  const asked = shallowRef<Choice>()
  const found = shallowRef<Choice & { address: PickedAddress }>()
  const nearby = shallowRef<MapPlace[]>([])
  const isLocating = ref(true)
  const onTop = isOnTop()

  async function choose(choice: Choice): Promise<void> {
    asked.value = choice
    try {
      const answer = await lookUp(choice.point)
      const address = await toPickedAddress(answer, choice.place?.name)
      if (asked.value !== choice) return
      found.value = { ...choice, address }
      nearby.value = answer.places
      asked.value = undefined
    } catch (failure) {
      if (asked.value === choice) asked.value = undefined
      throw failure
    }
  }

  async function tellFailure(work: Promise<void>): Promise<void> {
    try {
      await work
    } catch (failure) {
      if (typeof failure !== 'string') throw failure
      // Whoever has left the map is told nothing of it.
      if (onTop()) await tell('', { title: failure })
    }
  }

  async function start(): Promise<void> {
    try {
      own.value = await locate()
      // Whoever has already found a place by its name stays there.
      if (!asked.value && !found.value) await choose({ point: own.value })
    } finally {
      isLocating.value = false
    }
  }
  void tellFailure(start())

  const current = computed(() => asked.value ?? found.value)

  return {
    own,
    nearby,
    isLocating,
    marker: computed(() => current.value?.point),
    chosenId: computed(() => current.value?.place?.id),
    /** Absent while nobody knows what is at the marker. */
    address: computed(() => (asked.value ? undefined : found.value?.address)),
    choose: (place: MapPlace) => tellFailure(choose({ point: place.point, place })),
  }
}
