import { getPcaCode } from '@/backend/backOffice'
import type { Region } from '@/backend/records/common/addresses'
import { needed } from '@/backend/reply'

export async function loadRegions(): Promise<Region[]> {
  const regions = await getPcaCode()
  return needed(Array.isArray(regions) ? regions : undefined)
}

/** The code of the region that the names lead to, level by level; districts in several cities share a name. */
export function codeOf([name, ...below]: unknown[], regions: Region[] = []): string | undefined {
  const region = regions.find(({ label }) => label === name)
  return below.length ? codeOf(below, region?.children) : region?.value
}
