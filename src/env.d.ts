/// <reference types="vite/client" />
/// <reference types="vant" />

type SettingName =
  | 'VITE_SERVER'
  | 'VITE_SOCKET'
  | 'VITE_CIPHER_KEY'
  | 'VITE_APP_STORE_ID'
  | 'VITE_APP_STORE_LOOKUP'
  | 'VITE_APP_STORE_PAGE'
  | 'VITE_MAP_SERVICE'
  | 'VITE_MAP_KEY'
  | 'VITE_PRIVACY_URL'
  | 'VITE_AGREEMENT_URL'
  | 'VITE_ASSISTANT_URL'
  | 'VITE_OPERATOR_NAME'
  | 'VITE_OPERATOR_ADDRESS'
  | 'VITE_OPERATOR_POSTCODE'
  | 'VITE_OPERATOR_PHONE_OFFICE'
  | 'VITE_OPERATOR_PHONE_MARKET'
  | 'VITE_OPERATOR_PHONE_LOGISTICS'
  | 'VITE_OPERATOR_RIGHTS'
  | 'VITE_OPERATOR_ICP'
  | 'VITE_RECORD_SITE'

/**
 * Merges with the interface that Vite declares. That works while this file has no import or export
 * at its top level, which would make it a module.
 */
interface ImportMetaEnv extends Readonly<Record<SettingName, string>> {}

/**
 * Without a body, whatever is imported from these paths has the type `any`.
 */
declare module 'core-js/*'
