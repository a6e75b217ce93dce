// The deployment's values, from the `.env` files, which say what each one is.
const env = import.meta.env

const server = env.VITE_SERVER || location.origin

export const settings = {
  server,
  socket: env.VITE_SOCKET || server.replace(/^http/, 'ws') + '/platform/api',
  cipherKey: env.VITE_CIPHER_KEY,
  appStore: { id: env.VITE_APP_STORE_ID, lookup: env.VITE_APP_STORE_LOOKUP, page: env.VITE_APP_STORE_PAGE },
  /** Without a key the platform server is asked, where the stand-in knows a few places. */
  map: { key: env.VITE_MAP_KEY, service: env.VITE_MAP_KEY ? env.VITE_MAP_SERVICE : `${server}/map` },
  privacyUrl: env.VITE_PRIVACY_URL,
  agreementUrl: env.VITE_AGREEMENT_URL,
  assistantUrl: env.VITE_ASSISTANT_URL,
  operator: {
    name: env.VITE_OPERATOR_NAME,
    address: env.VITE_OPERATOR_ADDRESS,
    postcode: env.VITE_OPERATOR_POSTCODE,
    officePhone: env.VITE_OPERATOR_PHONE_OFFICE,
    marketPhone: env.VITE_OPERATOR_PHONE_MARKET,
    logisticsPhone: env.VITE_OPERATOR_PHONE_LOGISTICS,
    rights: env.VITE_OPERATOR_RIGHTS,
    icp: env.VITE_OPERATOR_ICP,
    recordSite: env.VITE_RECORD_SITE,
  },
}
