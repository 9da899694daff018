export const maskNumber = (number = '') => number && `${number.slice(0, 4)}**********${number.slice(-4)}`

export const maskPhone = (phone = '') => phone && `${phone.slice(0, 3)}*****${phone.slice(7, 11)}`

export function maskName(name = '') {
  const [first, second, third = '', ...rest] = name
  if (!second) return ''
  return rest.length ? `${first}**${rest.join('')}` : `${first}*${third}`
}
