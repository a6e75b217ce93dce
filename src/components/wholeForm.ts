import type { FormInstance } from 'vant'
import type { InjectionKey } from 'vue'

/** What the parts of a form share: `<CheckedForm>` gives it, each `<FormPart>` joins it. */
export const wholeForm: InjectionKey<{
  parts: Set<FormInstance>
  /** What the fields of all parts are compared with. */
  of: () => object | undefined
  disabled: () => boolean
}> = Symbol('wholeForm')
