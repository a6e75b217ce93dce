import type { Check } from '@/composables/useSubmit'

export const agreementCheck = (isChecked: boolean): Check => [!isChecked, '请先阅读并同意协议内容!', 'agrees']
