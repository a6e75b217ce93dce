import { reactive } from 'vue'

export const weightCfg = reactive({
  saveValidNumber: false,
  /** How many decimals a weight shows. */
  globalWeightData: 4,
})
