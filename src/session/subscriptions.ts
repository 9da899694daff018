import { toast } from '@/host'
import { miniProgram } from '@/platform/miniProgram'

const problems: Record<string, string> = {
  10002: '网络异常,请稍后再试',
  10003: '网络异常,请稍后再试',
  20004: '您暂无开启订阅功能授权,请授权后再试',
}

/** Asks for consent to up to three kinds of messages. Callers read the answer, whatever it is. */
export async function $requestSubscribeMessage(templateIds: string[] = []) {
  if (!templateIds.length || templateIds.length > 3) return
  const answer = await miniProgram.subscribe(templateIds)
  const problem = problems[answer?.errCode ?? '']
  if (problem) toast(problem)
  return answer
}
