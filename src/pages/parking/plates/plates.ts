import { myLikeCarList } from '@/backend/parking'
import type { ParkKey } from '@/backend/records/parking/parking'
import { handOver, openPage } from '@/host'
import { asUser } from '@/session'

/** The user's plates, each as it stands at this car park. */
export const readPlates = async ({ parkID, type }: ParkKey) =>
  (await asUser(myLikeCarList, { parkID, type })).userPlateList ?? []

export const isBound = async (plate: string, park: ParkKey) =>
  (await readPlates(park)).some(row => row.plate === plate)

/** Plates are only listed for a car park, so the form needs one to look up a lost answer. */
export const listedAt = handOver<ParkKey>('listedAt')

/** Opens the form that binds a plate; `plate` is the text that it starts from. */
export const openPlateForm = (park: ParkKey, plate?: string) =>
  openPage('/packagesA/addCar/main', { plate }, listedAt.give(park))
