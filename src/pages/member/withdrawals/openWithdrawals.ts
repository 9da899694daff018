import { openPage } from '@/host'

export const withdrawalsPath = '/packagesG/nodeCashOut/main'

export const openWithdrawals = (move = openPage) => move(withdrawalsPath)
