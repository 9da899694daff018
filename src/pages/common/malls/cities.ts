import { openPage } from '@/host'
import { store } from '@/platform/storage'

/** Offers these cities; the chosen one becomes the store's city name. */
export function openCityPicker(cities: string[]) {
  store('mallCategory', cities)
  openPage('/packagesA/cityList/main')
}
