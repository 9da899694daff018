/** Car parks, plates and fees. */
import { get } from './apiCalls'

export const parkList = get('/ttPark/getParkingList.json')
export const parkInfo = get('/ttPark/getParking.json')
export const myLikeCarList = get('/ttPark/getUserPlateList.json')
export const addCarPlateNumber = get('/ttPark/addUserPlate.json')
export const deleteCarPlateNumber = get('/ttPark/delUserPlate.json')
export const parkBillingDetails = get('/ttPark/getCarFee.json')
export const parkRecord = get('/ttPark/getParkOrderList.json')
/**
 * Not a path of the car parks: `help` in `goodsOrders.ts` asks the same one.
 */
export const parkQuestion = get('/help/getHelpList.json')
export const payOrder = get('/ttPark/payParkOrder.json')
/**
 * The same path as `parkRecord`, so the two calls are interchangeable, and a change of the path
 * has to be made in both.
 */
export const parkRecordList = get('/ttPark/getParkOrderList.json')
