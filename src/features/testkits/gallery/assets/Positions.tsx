/*
 * Draws one card for each kind of DeFi position that has a template. A single detail record,
 * filled with fields for lending, vesting, options, leverage and NFTs, serves them all, so the
 * cards differ only by the template their type selects. Tapping a token reports its symbol in a
 * toast.
 */
import type {PositionDetail} from '@/core/foundation/api/records/positionDetail'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {DisplayedPortfolio} from '@/core/portfolio/defi/DisplayedPortfolio'
import {DETAIL_TYPE_TEMPLATES} from '@/core/portfolio/defi/positions/describePosition'
import {MemoItem} from '@/features/tokens/MemoItem'
import {toast} from '@/ui/toast/toast'
import {Section} from '../Section'

const ether = tokenOf('ETH', {amount: 1.5, price: 3000})
const dollars = tokenOf('PUSD', {amount: 4800})
const leaves = tokenOf('LEAF', {amount: 125_400.5, price: 2.5})
const art = {id: 'art', chain_id: 'eth', name: 'Play Art', floor_price_token: ether}
/**
 * Unix time in seconds, not milliseconds, shared by the unlock, end and exercise fields.
 */
const NEW_YEAR = 1_798_804_800

/**
 * Only the first collection has a floor price, so both cases are covered.
 */
const nfts = [
  {id: '1', amount: 1, collection: art},
  {id: '2', amount: 3, collection: {id: 'items', chain_id: 'eth', name: 'Play Items of a long name'}},
]

/** It has every field, so each card shows all that its kind can show. */
const detail: PositionDetail = {
  description: 'A pool with a rather long description',
  supply_token_list: [ether, leaves],
  borrow_token_list: [dollars],
  reward_token_list: [tokenOf('DUST', {amount: 0.00042})],
  token_list: [leaves],
  health_rate: 1.234,
  debt_ratio: 0.42,
  unlock_at: NEW_YEAR,
  token: {...leaves, claimable_amount: 1200},
  end_at: NEW_YEAR,
  daily_unlock_amount: 34.5,
  type: 'Call',
  strike_token: dollars,
  underlying_token: ether,
  collateral_token_list: [dollars],
  exercise_end_at: NEW_YEAR,
  base_token: ether,
  quote_token: dollars,
  position_token: ether,
  margin_token: dollars,
  side: 'Long',
  leverage: 3,
  pnl_usd_value: -12.5,
  supply_nft_list: nfts,
  nft_list: nfts,
  collection: art,
  share_token: leaves,
}

/**
 * The map's keys serve as name, pool id and detail type, so a template added there gets its card
 * here. The distinct pool ids tell apart positions that share one `detail` object, which must
 * therefore not be changed in place.
 */
const positions = [...DETAIL_TYPE_TEMPLATES.keys()].map(
  name =>
    new DisplayedPortfolio({
      name,
      pool: {id: name},
      stats: {net_usd_value: 1234.5},
      update_at: 0,
      detail_types: [name],
      detail,
    }),
)

/** Each kind of DeFi position, with the rows of PUSD highlighted. */
export function Positions() {
  const tell = (token: TokenItem) => toast.success(token.symbol)
  return (
    <Section title="DeFi positions">
      {positions.map(item => (
        <MemoItem key={item.id} item={item} relateTokenId={dollars.id} onTokenPress={tell} />
      ))}
    </Section>
  )
}
