import type {SafeMessage} from './ApprovalResult'

/** Gives the Safe's signature once enough of its owners have signed. */
type WatchMessage = (message: {address: string; chainId: number; safeMessageHash: string}) => Promise<string>

let watchMessage: WatchMessage | undefined

/** Called by the code that knows the Safe transaction service, when it loads. */
export function setSafeMessageWatcher(watch: WatchMessage) {
  watchMessage = watch
}

export async function waitForSafeMessage({safeAddress, chainId, safeMessageHash}: SafeMessage): Promise<string> {
  if (!watchMessage) throw new Error('Nobody watches the messages of Safe accounts')
  return watchMessage({address: safeAddress, chainId, safeMessageHash})
}
