import {keyringService, preferenceService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import {GNOSIS_SUPPORT_CHAINS} from '@/core/foundation/config/constants'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {getKeyring} from '@/core/keyring/apis/apiKeyring'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {DuplicateAccountError} from '@/core/keyring/kinds/DuplicateAccountError'
import {t} from '@/i18n'
import {reportError} from '@/platform/crashReports'
import type {SafeBasicInfo} from '../client/safeRecords'
import {createSafeService, type SafeOnNetwork} from './createSafeService'
import {findSafeKeyring, safeKeyring} from './safeKeyring'

/**
 * The chains on which the address is a Safe. One that cannot be asked is left out, but fails the search when no other has
 * a Safe: the address may be one there.
 */
export async function fetchGnosisChainList(address: string): Promise<Chain[]> {
  if (!isValidHexAddress(address)) throw new Error(t('background.error.invalidAddress'))
  const chains = GNOSIS_SUPPORT_CHAINS.flatMap(chainEnum => findChainByEnum(chainEnum) ?? [])
  const answers = await Promise.allSettled(chains.map(({network}) => getGnosisOwners({address, networkId: network})))
  const found = chains.filter((_, index) => answers[index]?.status === 'fulfilled')
  const unasked = answers.find(answer => answer.status === 'rejected' && answer.reason instanceof HttpError)
  if (!found.length && unasked?.status === 'rejected') throw unasked.reason
  return found
}

export async function importGnosisAddress(address: string, networkIds: string[]): Promise<void> {
  await getKeyring(KEYRING_TYPE.GnosisKeyring)
  const keyring = safeKeyring()
  // Before the networks are set: a refused import must not replace those of the Safe that is there.
  if (keyring.holds(address)) throw new DuplicateAccountError(address)
  keyring.setAccountToAdd(address)
  keyring.setNetworkIds(address, networkIds)
  await keyringService.addNewAccount(keyring)
  void preferenceService.initCurrentAccount().catch(reportError)
}

/** Adds the networks on which the Safe has appeared since. None is dropped: its node may only be down. */
export async function syncGnosisNetworks(address: string): Promise<void> {
  const found = await fetchGnosisChainList(address)
  const keyring = findSafeKeyring()
  if (!keyring?.holds(address)) return
  const known = keyring.getNetworkIds(address) ?? []
  keyring.setNetworkIds(address, [...new Set([...known, ...found.map(({network}) => network)])])
}

export async function getGnosisNetworkIds(address: string): Promise<string[]> {
  const networkIds = findSafeKeyring()?.getNetworkIds(address)
  if (!networkIds) throw new Error(t('background.error.notInSafeKeyring', {address}))
  return networkIds
}

export async function getBasicSafeInfo(safe: SafeOnNetwork): Promise<SafeBasicInfo> {
  return (await createSafeService(safe)).getBasicSafeInfo()
}

export async function getGnosisOwners(safe: SafeOnNetwork): Promise<readonly string[]> {
  return (await createSafeService(safe)).getOwners()
}
