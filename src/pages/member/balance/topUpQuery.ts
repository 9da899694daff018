/** Reads the top-up page's `data`: nothing for the platform, and a cinema without an id where it is broken. */
export function cinemaIn(data?: string): { id?: string } | undefined {
  if (!data) return
  try {
    const { cinemaId } = JSON.parse(data)
    return { id: cinemaId ? String(cinemaId) : undefined }
  } catch {
    return {}
  }
}
