import type {Chain} from '@/core/foundation/chains/Chain'
import {t} from '@/i18n'
import type {SafeBasicInfo} from '../client/safeRecords'
import {getBasicSafeInfo, getGnosisNetworkIds} from '../facade/safes'

/** The Safe does not live on the chain of the request, so trying again will not help. */
export class SafeNotOnChainError extends Error {
  override name = 'SafeNotOnChainError'
}

export async function getSafeOnChain(address: string, {network, name}: Chain): Promise<SafeBasicInfo> {
  try {
    return await getBasicSafeInfo({address, networkId: network})
  } catch (error) {
    const networkIds = await getGnosisNetworkIds(address).catch((): string[] => [])
    if (networkIds.includes(network)) throw error
    throw new SafeNotOnChainError(t('page.signTx.safeAddressNotSupportChain', {0: name}))
  }
}
