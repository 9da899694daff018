export const threshold = (least: number, off: number) => `停车满${least}减${off}`
