/*
 * Checks what `describePosition` makes of a raw position: the template that draws it, its facts
 * and its lists of assets. The type names decide the template, while the detail record supplies
 * facts and rows. Most cases go through `view`, which wraps one type and one detail in a position
 * without tokens of its own.
 */
import {expect, it} from 'vitest'
import type {PositionDetail} from '@/core/foundation/api/records/positionDetail'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {t} from '@/i18n'
import {positionOf} from '../../testing/testAssets'
import {describePosition} from './describePosition'

const view = (type: string, detail: PositionDetail, net_usd_value = 0) =>
  describePosition(positionOf('pool', [], {detail_types: [type], detail, stats: {net_usd_value}}), t)

// A later type goes before `common`, unless it is unknown. `constructor` is a name that plain
// objects inherit, so a bare lookup by key would find something there.
it.each([
  [['common', 'lending'], 'Lending'],
  [['common', 'of_the_future'], 'Common'],
  [['common', 'insurance_buyer'], 'Unsupported'],
  [['constructor'], 'Unsupported'],
  [undefined, 'Unsupported'],
])('draws the types %j as %s, and leaves their list as it is', (types, template) => {
  // The position gets a copy, so that the last check can tell if the list was reordered or
  // shortened in place.
  const position = positionOf('pool', [], {detail_types: types && [...types]})
  expect(describePosition(position, t).template).toBe(template)
  expect(position.detail_types).toEqual(types)
})

const pair = {base_token: tokenOf('ETH'), quote_token: tokenOf('USD')}
const option = {type: 'Call', strike_token: tokenOf('USD', {amount: 4800})}
/**
 * In seconds, at local noon, well away from the midnights where the date would change.
 */
const NOON = new Date(2027, 0, 5, 12).getTime() / 1000

// The strike price is per underlying token, 4800 / 2 = 2400, and is left out when that amount is
// 0. A health rate of exactly 10 is still written out.
it.each<[string, PositionDetail, string[]]>([
  ['lending', {health_rate: 12.5}, ['healthRate >10']],
  ['lending', {health_rate: 10}, ['healthRate 10.00']],
  ['lending', {health_rate: 0}, []],
  ['locked', {unlock_at: String(NOON)}, ['unlockAt 2027/01/05']],
  [
    'perpetuals',
    {...pair, leverage: 3, pnl_usd_value: -12.5},
    ['tradePair ETH/USD', 'leverage 3.00x', 'profit -$12.50 loss'],
  ],
  ['perpetuals', {pnl_usd_value: 7}, ['tradePair /', 'profit +$7.00 gain']],
  [
    'options_buyer',
    {...option, underlying_token: tokenOf('ETH', {amount: 2})},
    ['type Call', 'strikePrice $2,400.00 USD'],
  ],
  ['options_seller', {...option, underlying_token: tokenOf('ETH', {amount: 0})}, ['type Call']],
])('gives the facts of %s: %#', (type, detail, expected) => {
  // The values are joined in the order of their keys, and a key holding undefined would leave a
  // stray space.
  expect(view(type, detail).facts.map(fact => Object.values(fact).join(' '))).toEqual(expected)
})

it('lists collections before tokens, by value or else by count, and leaves out an empty list', () => {
  // The two `art` entries differ in id but share a collection, which is what merges them into one
  // row.
  const nft = (name: string, amount: number, floor_price_token?: ReturnType<typeof tokenOf>) => ({
    id: `${name}${amount}`,
    amount,
    collection: {id: name, chain_id: 'eth', name, floor_price_token},
  })
  const floor = tokenOf('ETH', {amount: 0.5, price: 100})
  const {lists} = view('nft_lending', {
    supply_token_list: [tokenOf('unpriced', {price: Number.NaN}), tokenOf('dear', {price: 900})],
    supply_nft_list: [nft('few', 1), nft('art', 1, floor), nft('many', 7), nft('art', 2, floor)],
    borrow_token_list: [],
  })
  expect(lists.map(({name}) => name)).toEqual(['supplied'])
  // `art` is worth 3 × 0.5 × 100 = 150. Collections without a floor price follow by count, and
  // `dear` stands below them despite its 900.
  expect(lists[0]?.rows.map(row => [row._symbol, row.amount, row._netWorthStr, Boolean(row.tip)])).toEqual([
    ['art', 3, '$150.00', true],
    ['many', 7, '-', false],
    ['few', 1, '-', false],
    ['dear', 1, '$900.00', false],
    ['unpriced', 1, '-', false],
  ])
})

// The 25 is the net worth of the whole position, while the amount of 4 comes from the share token.
it('values a share of a collection by its position', () => {
  const detail = {collection: {id: 'art', name: 'Art', symbol: 'ART'}, share_token: tokenOf('share', {amount: 4})}
  const [row] = view('nft_fraction', detail, 25).lists.flatMap(({rows}) => rows)
  expect(row).toMatchObject({_symbol: 'ART', amount: 4, _netWorthStr: '$25.00'})
})
