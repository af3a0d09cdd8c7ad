/** Who of the person's addresses holds an asset, and how much of it. */

import {BigNumber} from 'bignumber.js'
import type {Account} from '@/core/accounts/Account'
import type {ListedNFT} from '@/core/foundation/api/records/nfts'
import {isSameAddress} from '@/core/foundation/format/address'
import {firstOfEach, largestFirst} from '@/core/foundation/lists'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {DisplayedPortfolio} from '@/core/portfolio/defi/DisplayedPortfolio'
import type {ProjectFields} from '@/core/portfolio/defi/DisplayedProject'
import {getDisplayedPortfolioUsdValue} from '@/core/portfolio/display/foldTotals'
import type {AssetsMap} from '@/core/portfolio/multi/combineAssets'
import {sumOf} from '@/core/portfolio/sumOf'

export interface AddressAmount {
  address: string
  amount: number
}

export interface TokenHolding {
  account: Account
  amount: number
}

/** The largest amount first. Of two amounts for one address the earlier one counts. */
export function tokenHoldings(accounts: readonly Account[], amounts: readonly AddressAmount[]): TokenHolding[] {
  const holdings = onePerAddress(accounts).flatMap(account => {
    const amount = amounts.find(({address}) => isSameAddress(address, account.address))?.amount
    return amount ? {account, amount} : []
  })
  return largestFirst(holdings, ({amount}) => amount)
}

/** A DeFi project of one address, with the amount of a token in its positions. A debt counts against it. */
export interface RelatedProject extends ProjectFields {
  owner: string
  amount: number
}

/** The projects of these accounts that hold the token, the largest amount first. */
export function relatedProjects(
  assetsMap: AssetsMap,
  accounts: readonly Account[],
  {_tokenId, chain}: Pick<TaggedToken, '_tokenId' | 'chain'>,
): RelatedProject[] {
  // A position that has lent and borrowed the same token lists it twice.
  const amountIn = ({_originPortfolio: {asset_token_list = []}}: DisplayedPortfolio) =>
    sumOf(asset_token_list, token => (token.id === _tokenId ? token.amount : 0))
  const projects = Object.entries(assetsMap)
    .filter(([owner]) => accounts.some(({address}) => isSameAddress(address, owner)))
    .flatMap(([owner, {portfolios = []}]) =>
      portfolios
        .filter(project => project.chain === chain)
        .map(project => ({...project, owner, amount: sumOf(project._portfolios, amountIn).toNumber()})),
    )
    .filter(({amount}) => amount !== 0)
  return largestFirst(projects, ({amount}) => amount)
}

/** The positions that one address has in a project. */
interface DeFiAddressSection {
  account: Account
  data: DisplayedPortfolio[]
  totalUsdValue: BigNumber
}

/** The most valuable address first. As in the list of all addresses, a position that is in debt counts as 0. */
export function sectionsOfAll(
  assetsMap: AssetsMap,
  accounts: readonly Account[],
  {id, chain}: ProjectFields,
): DeFiAddressSection[] {
  const sections = onePerAddress(accounts).flatMap(account => {
    const data = assetsOf(assetsMap, account).portfolios?.find(own => own.id === id && own.chain === chain)?._portfolios
    return data ? {account, data, totalUsdValue: getDisplayedPortfolioUsdValue(data)} : []
  })
  return largestFirst(sections, ({totalUsdValue}) => totalUsdValue.toNumber())
}

/** As in the list of one address, debts count in full: the value may be negative. */
export function sectionOfOne(account: Account, project: ProjectFields): DeFiAddressSection {
  return {account, data: project._portfolios, totalUsdValue: new BigNumber(project.netWorth)}
}

export interface NftHolding {
  /** Missing when no own account is known to hold it. */
  account?: Account
  nft: ListedNFT
}

/** Each account with its own record of the NFT, in the order of the accounts; or else the NFT alone. */
export function nftHoldings(assetsMap: AssetsMap, accounts: readonly Account[], wanted: ListedNFT): NftHolding[] {
  const isWanted = ({id, chain, contract_id}: ListedNFT) =>
    id === wanted.id && chain === wanted.chain && contract_id === wanted.contract_id
  const holdings = accounts.flatMap(account => {
    const nft = assetsOf(assetsMap, account).nfts?.find(isWanted)
    return nft ? {account, nft} : []
  })
  return holdings.length ? holdings : [{nft: wanted}]
}

function assetsOf(assetsMap: AssetsMap, {address}: Account) {
  return assetsMap[address.toLowerCase()] ?? {}
}

/** What an address holds would count twice in a total when two keyrings hold the address. */
function onePerAddress(accounts: readonly Account[]): Account[] {
  return firstOfEach(accounts, ({address}) => address.toLowerCase())
}
