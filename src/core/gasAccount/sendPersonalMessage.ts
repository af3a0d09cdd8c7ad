import type {KeyringAccount} from '@/core/accounts/Account'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {messageOf} from '@/core/foundation/errors'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {stats} from '@/core/foundation/reports/stats'
import {getKRCategoryByType} from '@/core/keyring/keyringTypes'
import {apiProvider} from '@/core/provider/apiProvider'

interface PersonalMessage {
  data: [text: string, address: string]
  account: KeyringAccount
  onProgress?: (stage: 'building' | 'builded' | 'signed') => void
}

/** Signs at once, without a sheet. `txHash` holds the signature. */
export async function sendPersonalMessage({data, account, onProgress}: PersonalMessage) {
  onProgress?.('building')
  report('createSignText', account)
  onProgress?.('builded')
  report('startSignText', account)
  const txHash = await sign(data, account)
  onProgress?.('signed')
  return {txHash}
}

async function sign(params: PersonalMessage['data'], account: KeyringAccount) {
  try {
    return await apiProvider.ethPersonalSign({
      data: {method: 'personal_sign', params},
      approvalRes: {extra: {brandName: account.brandName, signTextMethod: 'personalSign'}},
      session: INTERNAL_REQUEST_SESSION,
      account,
    })
  } catch (cause) {
    const message = messageOf(cause)
    eventBus.emit(EVENTS.COMMON_HARDWARE.REJECTED, message)
    throw Object.assign(new Error(message, {cause}), {name: 'SubmitTxFailed'})
  } finally {
    report('completeSignText', account)
  }
}

function report(action: string, {type, brandName}: KeyringAccount) {
  const category = getKRCategoryByType(type) ?? ''
  void matomoRequestEvent({category: 'SignText', action, label: `${category}|${brandName}`, transport: 'beacon'})
  stats.report(action, {type: brandName, category, method: 'personalSign'})
}
