import { NotSetUp, type Vendor } from './vendor'

const notSetUp = () => Promise.reject(new NotSetUp())

/** For a build that names a real server and no vendor module: nothing here calls the sandbox. */
const noVendor: Vendor = { pay: notSetUp, findPlaces: notSetUp, placeAt: notSetUp, pushClientId: notSetUp }

export default noVendor
