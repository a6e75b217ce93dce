// What the recognition service reads on photos: the same person and the same company on every one, but for those whose file
// is called "看不清".

/** A field of the form, as its text stands in the request. */
const fieldOf = (form: string, name: string): string => new RegExp(`name="${name}"\\s+(\\S+)`).exec(form)?.[1] ?? ''

const reply = (form: string, data: object): object => (form.includes('看不清') ? { code: 500, mess: '图片无法识别，请重新拍摄' } : { code: 200, mess: '识别成功', data })

export const recogniseIdCard = (form: string): object =>
  reply(
    form,
    fieldOf(form, 'type') === 'front'
      ? { name: '罗永强', idCardNo: '320586198507142317', address: '江苏省苏州市张家港市锦澄镇码头路12号' }
      : { issueDate: '2019-05-20', expiryDate: '2039-05-20' },
  )

export const recogniseLicence = (form: string): object =>
  reply(form, {
    ...(fieldOf(form, 'type') === 'license'
      ? { name: '苏州锦澄再生资源有限公司', socialCreditCode: '91320582MA1XK6T83F', capital: 500 }
      : { name: '江苏锦澄控股集团有限公司', socialCreditCode: '91320582MA1R8QP42C', capital: 12000 }),
    address: '江苏省苏州市张家港市锦澄镇码头路12号',
    type: 4,
    isLongTerm: 0,
    establishmentTime: '2018-11-06',
    businessScope: '废旧金属回收、加工、销售；普通货物道路运输',
    businessStartTime: '2018-11-06',
    businessEndTime: '',
    transportBusinessStartTime: '2022-03-01',
    transportBusinessEndTime: '2030-02-28',
  })
