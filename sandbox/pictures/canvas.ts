/** The colours that all drawings share. */
export const wine = '#9b1c35'
export const cream = '#f8f1ec'
export const sand = '#e6d5c9'

export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`

/** The same number for the same name; names that are numbers keep theirs. */
export const seedOf = (name: string) =>
  /^\d{1,9}$/.test(name) ? Number(name) : [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0)

/** One of `choices`, the next for each next seed. */
export function pick<T>(choices: readonly T[], seed: number) {
  const choice = choices[seed % choices.length]
  if (choice === undefined) throw new Error('nothing to pick from')
  return choice
}
