import { describeUsers } from '../../common/people/accounts'

/** The users who may keep appraisal records. */
const appraisers = [101]

describeUsers(({ id }) => ({ uniqueItemPermission: appraisers.includes(id) ? 1 : 0 }))
