import type { FormInstance } from 'vant'
import type { InjectionKey } from 'vue'

/** What a form consists of, for `<CheckedForm>` to check. */
export const formParts: InjectionKey<Set<FormInstance>> = Symbol('formParts')
