/** Reads the same person on every picture. */
export const recogniseIdCard = (form: string): object => ({
  code: 200,
  mess: '识别成功',
  data: /name="type"\s+front/.test(form)
    ? { name: '罗永强', idCardNo: '320586198507142317', address: '江苏省苏州市张家港市锦澄镇码头路12号' }
    : { issueDate: '2019-05-20', expiryDate: '2039-05-20' },
})
