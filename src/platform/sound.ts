/** A short sound, fetched at once. Where the phone will not play it, it stays silent. */
export function soundOf(address: string, volume = 1) {
  const player = Object.assign(new Audio(address), { volume })
  player.load()
  return () => {
    player.currentTime = 0
    player.play().catch(() => {})
  }
}
