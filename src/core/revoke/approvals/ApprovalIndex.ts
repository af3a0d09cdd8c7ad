import type {
  ApprovalSpender,
  NftApprovals,
  NftContractApproval,
  TokenApprovalRecord,
} from '@/core/foundation/api/records/approvals'
import {encodeApprovalSpenderKey} from '../selection/RevokeItem'
import {
  type ApprovalItem,
  type AssetApprovalItem,
  type AssetApprovalSpender,
  type ContractApprovalItem,
  type ContractApprovalListItem,
  encodeApprovalKey,
  isSingleNft,
  type NftApprovalItem,
  spenderOf,
  type TokenApprovalItem,
} from './ApprovalItem'
import {compareSpenders, sortAssetApproval, sortContractApproval} from './approvalOrder'
import {getContractRiskEvaluation, makeComputedRiskAboutValues, riskScoreOf} from './approvalRisk'

/** The same approvals in both groupings, each in its order. */
export interface ApprovalLists {
  contract: ContractApprovalItem[]
  /** Tokens, then NFTs. */
  assets: AssetApprovalItem[]
}

/** Gathers the remote API's answers. An item takes its name and figures from the first approval that concerns it. */
export class ApprovalIndex {
  readonly #contractMap = new Map<string, ContractApprovalItem>()
  readonly #tokenMap = new Map<string, TokenApprovalItem>()
  readonly #nftMap = new Map<string, NftApprovalItem>()
  readonly #keys = new Set<string>()

  addTokens(records: readonly TokenApprovalRecord[]) {
    for (const record of records) {
      for (const $indexderSpender of record.spenders) {
        this.#add({...record, $indexderSpender}, findOrAdd(this.#tokenMap, tokenItem(record)))
      }
    }
  }

  addNfts({total, contracts, tokens}: NftApprovals) {
    if (!total) return
    for (const record of [...contracts, ...tokens]) this.#add(record, findOrAdd(this.#nftMap, nftItem(record)))
  }

  toLists(): ApprovalLists {
    const assets = [this.#tokenMap, this.#nftMap].flatMap(map => sortAssetApproval([...map.values()]))
    for (const {list} of assets) list.sort(compareSpenders)
    return {contract: sortContractApproval([...this.#contractMap.values()]), assets}
  }

  #add(entry: ContractApprovalListItem, asset: AssetApprovalItem) {
    const key = encodeApprovalSpenderKey(entry)
    // An approval that is reported twice would be revoked, and paid for, twice.
    if (this.#keys.has(key)) return
    this.#keys.add(key)
    const spender = spenderOf(entry)
    const contract = findOrAdd(this.#contractMap, contractItem(entry.chain, spender))
    contract.list.push(entry)
    asset.list.push(linkSpender({...spender, $assetParent: asset, $assetContract: contract, $assetToken: entry}))
    if (riskScoreOf(spender.risk_level) > riskScoreOf(asset.risk_level)) asset.risk_level = spender.risk_level
  }
}

/** Only those that contain the keyword in their address, name, chain or warning. */
export function searchApprovals(lists: ApprovalLists, searchKw: string): ApprovalLists {
  const keyword = searchKw.trim().toLowerCase()
  if (!keyword) return lists
  const matches = ({id, risk_alert, name, chain}: ApprovalItem) =>
    [id, risk_alert, name, chain].some(text => text?.toLowerCase().includes(keyword))
  return {contract: lists.contract.filter(matches), assets: lists.assets.filter(matches)}
}

function findOrAdd<Item extends ApprovalItem>(items: Map<string, Item>, item: Item): Item {
  const key = encodeApprovalKey(item)
  const known = items.get(key)
  if (!known) items.set(key, item)
  return known ?? item
}

const HIDDEN = {enumerable: false}

/** Spenders travel as parameters of a route, which must not lead in circles. */
function linkSpender(spender: AssetApprovalSpender): AssetApprovalSpender {
  return Object.defineProperties(spender, {$assetParent: HIDDEN, $assetContract: HIDDEN, $assetToken: HIDDEN})
}

function contractItem(chain: string, spender: ApprovalSpender): ContractApprovalItem {
  const {id, protocol, risk_level, risk_alert} = spender
  const $riskAboutValues = makeComputedRiskAboutValues(spender)
  return {
    type: 'contract',
    id,
    chain,
    name: protocol?.name || 'Unknown',
    logo_url: protocol?.logo_url,
    risk_level,
    risk_alert,
    $riskAboutValues,
    $contractRiskEvaluation: getContractRiskEvaluation(risk_level, $riskAboutValues),
    list: [],
  }
}

function tokenItem({id, chain, symbol, logo_url, balance}: TokenApprovalRecord): TokenApprovalItem {
  return {type: 'token', id, chain, name: symbol, logo_url, balance, risk_level: 'safe', list: []}
}

function nftItem(record: NftContractApproval): NftApprovalItem {
  const {contract_id: id, chain, contract_name: name, amount, collection} = record
  const nftToken = isSingleNft(record) ? record : undefined
  const logo_url = nftToken?.content || collection?.logo_url
  return {type: 'nft', id, chain, name, logo_url, amount, nftToken, risk_level: 'safe', list: []}
}
