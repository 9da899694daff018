/*
 * Decides who may keep appraisal records. One list feeds both the check and the flag in the user's
 * description, so they agree.
 */
import { type Call, refuse } from '../../../core'
import { describeUsers, signedIn } from '../../common/people/accounts'

/** The users who may keep appraisal records. */
const appraisers = [101]

export function checkAppraiser(call: Call) {
  if (!appraisers.includes(signedIn(call).id)) refuse('您没有一物一码的权限')
}

describeUsers(({ id }) => ({ uniqueItemPermission: appraisers.includes(id) ? 1 : 0 }))
