/*
 * Holds the answers to an activity's sign-up form, checks them, and sends them as one order.
 * Answers are matched to fields by position alone, in the checks as in the request. If the order's
 * answer is missing, `findSignUp` looks for what the server has made of it, and `done` then leads
 * to the payment or the order.
 */
import { activityApplyOrder } from '@/backend/activities'
import type { ActivityProject, SignUpField } from '@/backend/records/activities/signUps'
import { useForm } from '@/composables/useForm'
import { replacePage } from '@/host'
import { asUser } from '@/session'
import { readActivity } from '../events/activity'
import { openPayment, openSignUp, readSignUp, signUpRecords } from '../orders/signUpOrder'
import { isRequired } from './fieldKinds'

/** The activity names the order of the user's sign-up, and the order names the sign-up. */
async function findSignUp(activityId: string) {
  // Two readings are needed, since the payment page opens by `applyId`, which only the order
  // knows.
  const { isApply, orderId } = (await readActivity(activityId)).activity
  if (!isApply || !orderId) return undefined
  return { orderId, applyId: (await readSignUp(orderId)).order.id }
}

export function useSignUp(id: string, projects: ActivityProject[], fields: SignUpField[]) {
  const templateOf = (answers: string[]) =>
    JSON.stringify(fields.map((field, nth) => ({ templateId: field.id, value: answers[nth] })))

  return useForm({
    values: { projectId: projects[0]?.id, answers: fields.map(() => '') },
    // An answer of nothing but spaces counts as empty, and fields that aren't required pass
    // unasked.
    checks: ({ answers }) =>
      fields.map((field, nth) => isRequired(field) && !answers[nth]?.trim() && `${field.lables}不能为空`),
    key: id,
    loadingText: '创建中',
    send: ({ projectId, answers }) =>
      asUser(activityApplyOrder, { id, applicationLevel: projectId, template: templateOf(answers) }),
    countsTwice: {
      kind: 'signUp',
      name: '报名',
      records: signUpRecords,
      newest: ({ target }) => findSignUp(target),
    },
    leaveAfter: false,
    // Some activities ask for the number of an identity card.
    isKept: !fields.some(({ lables }) => /证|护照/.test(lables)),
    done({ applyId, orderId }, { projectId }) {
      // A cost of 0 skips the payment and opens the order.
      const cost = projects.find(project => project.id === projectId)?.projectCost
      return cost ? openPayment(applyId, replacePage) : openSignUp(orderId, replacePage)
    },
  })
}
