/** What a mini-program host offers to the app that it runs. Each question answers nothing where it is not offered. */
export interface MiniProgram {
  /** Whether there is such a host; what only it can do is not shown elsewhere. */
  present: boolean
  loginCode(): Promise<string | undefined>
  userProfile(reason: string): Promise<Record<string, unknown> | undefined>
  permission(scope: string): Promise<boolean | undefined>
  /** The code for which the server tells the phone number that the user has granted. */
  phoneGrant(): Promise<string | undefined>
  /** Asks for consent to messages; the answer holds "accept" or another word for each template id. */
  subscribe(templateIds: string[]): Promise<Record<string, string> | undefined>
  /** What the user has decided for good, in the same words. */
  subscriptions(): Promise<Record<string, string> | undefined>
  open(program: {
    appId: string
    path: string
    extraData?: Record<string, string>
  }): Promise<true | undefined>
}

const notOffered = async () => undefined

/** Phones and browsers offer none of it. */
export const miniProgram: MiniProgram = {
  present: false,
  loginCode: notOffered,
  userProfile: notOffered,
  permission: notOffered,
  phoneGrant: notOffered,
  subscribe: notOffered,
  subscriptions: notOffered,
  open: notOffered,
}
