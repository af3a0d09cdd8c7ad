/*
 * Turns a position of a protocol into what its card shows: a template name, labelled facts and
 * lists of rows. The detail types lead through DETAIL_TYPE_TEMPLATES to a template, which names
 * the facts and lists to show. `describePosition` then runs the readers of those names on the
 * position's detail. A list reader only picks sources, and `positionRows` makes the rows from
 * them.
 */
import type {PositionDetail} from '@/core/foundation/api/records/positionDetail'
import type {PortfolioItem} from '@/core/foundation/api/records/protocols'
import type {TextIn, Translate} from '@/i18n'
import {FACTS, type PositionFact} from './positionFacts'
import {type PortfolioTokenRow, positionRows, type RowSources} from './positionRows'

/** What the card of a position shows below its header. */
interface PositionView {
  template: TemplateName
  facts: PositionFact[]
  lists: PositionList[]
}

type ListName = TextIn<'page.defiDetail.list'>

export interface PositionList {
  name: ListName
  rows: PortfolioTokenRow[]
}

/**
 * The whole position is passed as well because `fraction` takes its value from `stats`, which lies
 * outside the detail.
 */
type ListReader = (detail: PositionDetail, position: PortfolioItem) => RowSources & {name: ListName}

/**
 * A key names a choice of sources, while `name` is the heading, so `supplied`, `suppliedNfts` and
 * `suppliedWithNfts` share one heading. Single tokens are wrapped in an array, and `positionRows`
 * skips the entry when the token is missing.
 */
const LISTS = {
  supplied: detail => ({name: 'supplied', tokens: detail.supply_token_list}),
  suppliedNfts: detail => ({name: 'supplied', nfts: detail.supply_nft_list}),
  suppliedWithNfts: detail => ({name: 'supplied', tokens: detail.supply_token_list, nfts: detail.supply_nft_list}),
  borrowed: detail => ({name: 'borrowed', tokens: detail.borrow_token_list}),
  rewards: detail => ({name: 'rewards', tokens: detail.reward_token_list}),
  vested: detail => ({name: 'pool', tokens: [detail.token]}),
  pool: detail => ({name: 'pool', tokens: detail.token_list}),
  underlying: detail => ({name: 'underlying', tokens: [detail.underlying_token]}),
  collateral: detail => ({name: 'collateral', tokens: detail.collateral_token_list}),
  position: detail => ({name: 'position', tokens: [detail.position_token]}),
  margin: detail => ({name: 'margin', tokens: [detail.margin_token]}),
  lentAgainst: detail => ({name: 'lentAgainst', nfts: detail.nft_list}),
  // The share is valued by the net value of the position, not by amount times price of the share
  // token.
  fraction: ({collection, share_token}, {stats}) => ({
    name: 'collection',
    fraction: {collection, value: stats?.net_usd_value, shareToken: share_token},
  }),
} satisfies Record<string, ListReader>

interface Template {
  facts?: (keyof typeof FACTS)[]
  lists?: (keyof typeof LISTS)[]
}

/**
 * The order of the names is the order on the card: `LeveragedFarming` has rewards before debts,
 * `Lending` after them. `satisfies` checks the names against FACTS and LISTS but keeps the literal
 * keys that `TemplateName` is made from.
 */
const PortfolioTemplates = {
  Common: {lists: ['supplied', 'borrowed', 'rewards']},
  Lending: {facts: ['healthRate'], lists: ['supplied', 'borrowed', 'rewards']},
  Locked: {facts: ['unlockAt'], lists: ['supplied', 'rewards']},
  LeveragedFarming: {facts: ['debtRatio'], lists: ['supplied', 'rewards', 'borrowed']},
  Vesting: {facts: ['claimable', 'endAt', 'dailyUnlock'], lists: ['vested']},
  Reward: {lists: ['pool']},
  OptionsSeller: {facts: ['optionType', 'strikePrice', 'exerciseEnd'], lists: ['underlying', 'collateral']},
  Perpetuals: {facts: ['tradePair', 'side', 'leverage', 'profit'], lists: ['position', 'margin']},
  NftCommon: {lists: ['suppliedWithNfts', 'rewards']},
  NftLending: {facts: ['healthRate'], lists: ['suppliedWithNfts', 'borrowed']},
  NftFraction: {lists: ['fraction']},
  NftP2PLender: {lists: ['lentAgainst', 'supplied', 'rewards']},
  NftP2PBorrower: {lists: ['suppliedNfts', 'borrowed', 'rewards']},
  Unsupported: {},
} satisfies Record<string, Template>

type TemplateName = keyof typeof PortfolioTemplates

/**
 * The keys are typed as plain strings so that a detail type without an entry can be looked up too.
 */
export const DETAIL_TYPE_TEMPLATES: ReadonlyMap<string, TemplateName> = new Map([
  ['common', 'Common'],
  ['lending', 'Lending'],
  ['locked', 'Locked'],
  ['leveraged_farming', 'LeveragedFarming'],
  ['vesting', 'Vesting'],
  ['reward', 'Reward'],
  ['options_seller', 'OptionsSeller'],
  ['options_buyer', 'OptionsSeller'],
  ['insurance_seller', 'Unsupported'],
  ['insurance_buyer', 'Unsupported'],
  ['perpetuals', 'Perpetuals'],
  ['unsupported', 'Unsupported'],
  ['nft_common', 'NftCommon'],
  ['nft_lending', 'NftLending'],
  ['nft_fraction', 'NftFraction'],
  ['nft_p2p_lender', 'NftP2PLender'],
  ['nft_p2p_borrower', 'NftP2PBorrower'],
])

/** Of the position's detail types the last one that the wallet knows decides. Empty lists are left out. */
export function describePosition(position: PortfolioItem, t: Translate): PositionView {
  // A type without an entry becomes an empty array and vanishes: `['lending', 'other']` gives
  // Lending. A type mapped to `Unsupported` does count, so `['common', 'insurance_buyer']` gives
  // Unsupported.
  const known = (position.detail_types ?? []).flatMap(type => DETAIL_TYPE_TEMPLATES.get(type) ?? [])
  const template = known.at(-1) ?? 'Unsupported'
  // The wider type is needed because some templates lack `facts`, `lists` or both, and the
  // defaults then stand in.
  const {facts = [], lists = []}: Template = PortfolioTemplates[template]
  const detail = position.detail ?? {}
  return {
    template,
    facts: facts.flatMap(name => FACTS[name](detail, t) ?? []),
    lists: lists
      .map(name => LISTS[name](detail, position))
      .map(({name, ...sources}) => ({name, rows: positionRows(sources)}))
      .filter(({rows}) => rows.length),
  }
}
