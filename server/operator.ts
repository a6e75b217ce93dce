/** What the app shows of its operator until `.env.local` names one; he and his numbers are made up. */
export const operator = {
  VITE_PRIVACY_URL: '/#/pages/Login/privacyInfo',
  VITE_AGREEMENT_URL: '/#/pages/Login/Agreement?id=22&flag=1&fromUs=true',
  VITE_ASSISTANT_URL: '/assistant',
  VITE_OPERATOR_NAME: '澄埠供应链科技（苏州）有限公司',
  VITE_OPERATOR_ADDRESS: '江苏省苏州市张家港市金港镇江海中路 18 号 6 楼',
  VITE_OPERATOR_POSTCODE: '215633',
  VITE_OPERATOR_PHONE_OFFICE: '0512-5500 1801',
  VITE_OPERATOR_PHONE_MARKET: '0512-5500 1802',
  VITE_OPERATOR_PHONE_LOGISTICS: '0512-5500 1803',
  VITE_OPERATOR_RIGHTS: '© 2026 澄埠交易平台 版权所有',
  VITE_OPERATOR_ICP: '苏ICP备00000000号-1A',
  VITE_RECORD_SITE: 'https://beian.miit.gov.cn/',
}
