/** Data that developers put into an internal build, to see what a new wallet never holds. */
import {keyringService, preferenceService} from '@/core/container'
import {isNonPublicProductionEnv} from '@/core/foundation/config/buildFlags'
import {isSameAddress} from '@/core/foundation/format/address'
import {setLatestServiceMigration} from '@/core/foundation/storage/migrations/migrationMarkers'
import {getKeyring} from '@/core/keyring/apis/apiKeyring'
import type {BrandedAccount} from '@/core/keyring/Keyring'
import {KEYRING_TYPE, WALLET_NAME} from '@/core/keyring/keyringTypes'
import type {DisplayLists} from '@/core/preferences/preferenceStore'

const sampleAddress = (number: number) => `0x5a${String(number).padStart(38, '0')}`

const WALLETCONNECT_SAMPLES = [WALLET_NAME.MetaMask, WALLET_NAME.Bitget, WALLET_NAME.TP, WALLET_NAME.Rainbow].map(
  (brandName, index) => ({address: sampleAddress(index + 1), brandName}),
)

/** The last migration of the preferences before the one that merges the settings of all addresses. */
const BEFORE_THE_MERGE = '2024-12-25T00:00:00Z'

/** Tries every sample, and then fails if one of them did. */
export async function addWalletConnectSamples(): Promise<void> {
  const failures: unknown[] = []
  for (const sample of WALLETCONNECT_SAMPLES) {
    await importWalletConnectAddress(sample).catch(error => failures.push(error))
  }
  if (failures.length) throw failures[0]
}

/** An address that is there under the same brand is left alone. */
async function importWalletConnectAddress(account: BrandedAccount): Promise<void> {
  const keyring = await getKeyring(KEYRING_TYPE.WalletConnectKeyring)
  const held = (await keyring.getAccountsWithBrand?.()) ?? []
  if (held.some(({address, brandName}) => isSameAddress(address, account.address) && brandName === account.brandName)) {
    return
  }
  keyring.setAccountToAdd?.(account)
  await keyringService.addNewAccount(keyring)
}

/** Stores token settings as versions up to 0.5.4 did, for the next start to migrate. */
export function mockLegacyTokenSettings() {
  if (!isNonPublicProductionEnv) return
  preferenceService._dangerouslySetTokenManageSettingMap(makeTokenManageSettingMap())
  // The first start has marked that migration as done, and it would never run again.
  setLatestServiceMigration('preference', BEFORE_THE_MERGE)
}

function makeTokenManageSettingMap(): Record<string, DisplayLists> {
  const coins = (...chains: string[]) => chains.map(chainId => ({chainId, tokenId: chainId}))
  return {
    [sampleAddress(1)]: {pinedQueue: coins('eth', 'bsc', 'op'), unfoldTokens: coins('arb')},
    [sampleAddress(2)]: {foldTokens: coins('eth', 'matic'), unfoldTokens: coins('base')},
    [sampleAddress(3)]: {unfoldTokens: coins('matic', 'avax')},
  }
}
