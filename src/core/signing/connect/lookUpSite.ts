import type {KeyringAccount} from '@/core/accounts/Account'
import {filterMyAccounts} from '@/core/accounts/accountUtils'
import {fetchAllAccounts} from '@/core/accounts/list/fetchAllAccounts'
import {dappService, preferenceService} from '@/core/container'
import type {DappRecord} from '@/core/dapps/DappRecord'
import {openapi} from '@/core/foundation/api/openapi'
import type {DappListing, PopularLevel} from '@/core/foundation/api/records/dapps'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'

/** What is known about a site that asks to connect, and the account and chain that are proposed for it. */
export interface SiteFacts {
  /** Absent when it could not be read, as is the list. */
  popularLevel?: PopularLevel
  collectList?: DappListing[]
  account: KeyringAccount | null
  chain: ChainEnum
  /** Known from an earlier visit. */
  logo?: string
}

/** What the security engine judges. A look-up without an answer counts as one that speaks against the site. */
export function standingOf({popularLevel = 'low', collectList = []}: SiteFacts) {
  return {communityCount: collectList.length, popularLevel}
}

/** Never fails. */
export async function lookUpSite(origin: string): Promise<SiteFacts> {
  const dapp = dappService.getDapp(origin)
  const account = dapp?.currentAccount ?? (await firstOwnAccount()) ?? preferenceService.getFallbackAccount()
  const [popularLevel, collectList, recommended] = await Promise.all([
    openapi.getOriginPopularityLevel(origin).then(({level}) => level, unknown),
    openapi.getOriginThirdPartyCollectList(origin).then(({collect_list}) => collect_list, unknown),
    withFallback(CHAINS_ENUM.ETH, () => recommendedChain(account, origin)),
  ])
  const {chain = recommended, logo} = remembered(dapp)
  return {popularLevel, collectList, account, chain, logo}
}

const unknown = () => undefined

async function withFallback<T>(fallback: NoInfer<T>, lookUp: () => Promise<T | undefined>): Promise<T> {
  return (await lookUp().catch(unknown)) ?? fallback
}

function firstOwnAccount() {
  return withFallback<KeyringAccount | null>(null, async () => filterMyAccounts(await fetchAllAccounts())[0])
}

async function recommendedChain(account: KeyringAccount | null, origin: string): Promise<ChainEnum | undefined> {
  if (!account) return undefined
  const chains = await openapi.getRecommendChains(account.address, origin)
  return chains.map(({id}) => findChain({serverId: id})).find(Boolean)?.enum
}

/** A visit on a testnet is left out while testnets are hidden. */
function remembered(dapp: DappRecord | null | undefined): {chain?: ChainEnum; logo?: string} {
  const chain = findChain({enum: dapp?.chainId})
  if (chain?.isTestnet && !preferenceService.getIsShowTestnet()) return {}
  return {chain: chain?.enum, logo: dapp?.icon || dapp?.info?.logo_url}
}
