import type {KeyringAccount} from '@/core/accounts/Account'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {messageOf} from '@/core/foundation/errors'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {personalSign} from '@/core/provider/controller/signMessages'
import {reportSignText} from '@/core/signing/wait/signingReports'

const METHOD = 'personalSign'

interface PersonalMessage {
  data: [text: string, address: string]
  account: KeyringAccount
  onProgress?: (stage: 'building' | 'builded' | 'signed') => void
}

/** Signs at once, without a sheet. `txHash` holds the signature. */
export async function sendPersonalMessage({data, account, onProgress}: PersonalMessage) {
  onProgress?.('building')
  reportSignText('createSignText', account, METHOD)
  onProgress?.('builded')
  reportSignText('startSignText', account, METHOD)
  const txHash = await sign(data, account)
  onProgress?.('signed')
  return {txHash}
}

async function sign(params: PersonalMessage['data'], account: KeyringAccount) {
  try {
    return await personalSign({
      data: {method: 'personal_sign', params},
      approvalRes: {extra: {brandName: account.brandName, signTextMethod: METHOD}},
      session: INTERNAL_REQUEST_SESSION,
      account,
    })
  } catch (cause) {
    const message = messageOf(cause)
    eventBus.emit(EVENTS.COMMON_HARDWARE.REJECTED, message)
    throw Object.assign(new Error(message, {cause}), {name: 'SubmitTxFailed'})
  } finally {
    reportSignText('completeSignText', account, METHOD)
  }
}
