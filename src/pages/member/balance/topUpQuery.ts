import type { Id } from '@/backend/records/basics'
import { parseJson } from '@/utils/json'

/** Reads the top-up page's `data`: nothing for the platform, and a cinema without an id where it is broken. */
export function cinemaIn(data?: string): { id?: string } | undefined {
  if (!data) return
  const cinemaId = parseJson<{ cinemaId?: Id }>(data)?.cinemaId
  return { id: cinemaId ? String(cinemaId) : undefined }
}
