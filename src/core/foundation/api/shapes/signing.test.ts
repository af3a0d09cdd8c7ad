/*
 * Runs replies from the remote API through the shapes for signing and checks which gaps are filled
 * in and which make the reply unreadable. `parsed` wraps a payload as an action, whose type picks
 * the shape, and returns the payload after `fitted` has changed it. `trade` builds on it for
 * payloads with a paid and a received token.
 */
import {expect, it} from 'vitest'
import {fitted} from './Shape'
import {parsedTx, preExecResult} from './signing'

/**
 * Has no exact amount and no minimum, so a test sees how their absence is handled unless it adds
 * them.
 */
const token = (fields = {}) => ({id: 'eth', chain: 'eth', symbol: 'ETH', decimals: 18, price: 1, amount: 1, ...fields})
/** A reply is mended in place. */
function parsed<Data>(type: string, data: Data): Data {
  fitted({action: {type, data}}, parsedTx)
  return data
}
const trade = (type: string, received: object) => parsed(type, {pay_token: token(), receive_token: token(received)})

it('takes a trade without a minimum, and keeps a figure that is written as a text', () => {
  expect(trade('swap_token', {raw_amount: '', amount: '2.5'}).receive_token).toMatchObject({min_amount: 0, amount: 2.5})
})

it.each(['cross_swap_token', 'swap_token_order'])('does not guess the decimals by which %s is valued', type => {
  // The same payload passes with 18 decimals, so the refusal below comes from the null alone.
  expect(trade(type, {}).receive_token.decimals).toBe(18)
  expect(() => trade(type, {decimals: null})).toThrow('could not be read')
})

it('takes no approval without its exact amount, which would read as 0', () => {
  const approve = (fields: object) => parsed('approve_token', {spender: '0xb', token: token(fields)})
  expect(approve({raw_amount: '10'}).token).toMatchObject({raw_amount: '10'})
  for (const fields of [{}, {raw_amount: null}, {raw_amount: ''}])
    expect(() => approve(fields)).toThrow('could not be read')
})

it.each(['swap_token_order', 'cross_swap_token', 'wrap_token'])(
  'works out the exact amount that a %s pays when it is left out: as 0, the payment would look like a gift',
  type => {
    const paid = (fields: object) => parsed(type, {pay_token: token(fields), receive_token: token()}).pay_token
    // 1.5 with 6 decimals is 1.5 × 10^6 = 1500000 smallest units.
    expect(paid({amount: 1.5, decimals: 6})).toMatchObject({raw_amount: '1500000'})
    // An exact amount that is given wins, even where it disagrees with `amount`.
    expect(paid({amount: 1.5, raw_amount: '7'})).toMatchObject({raw_amount: '7'})
  },
)

it.each(['swap_token', 'cross_swap_token', 'wrap_token'])(
  'works out the exact minimum that a %s promises when it is left out: as 0, the trade would look like a loss',
  type => {
    expect(trade(type, {min_amount: 1.5, decimals: 6}).receive_token).toMatchObject({min_raw_amount: '1500000'})
    // The minimum is worked out only where `min_raw_amount` is empty, so the 7 stays.
    expect(trade(type, {min_amount: 1.5, min_raw_amount: '7'}).receive_token).toMatchObject({min_raw_amount: '7'})
  },
)

it('does not take an NFT for genuine when its marks cannot be read', () => {
  const nft = {id: '1', chain: 'eth', contract_id: '0xa', inner_id: '1', amount: 1}
  const send = (is_verified: unknown) => parsed('send_nft', {to: '0xb', nft: {...nft, collection: {is_verified}}})
  expect(send(false).nft.collection.is_verified).toBe(false)
  // The text 'false' is truthy, so it would count as a verified mark if it were let through.
  expect(() => send('false')).toThrow('could not be read')
})

it('takes a simulation without a version, and keeps its error however that is written', () => {
  const lists = {send_token_list: [], receive_token_list: [], send_nft_list: [], receive_nft_list: []}
  const balance_change = {...lists, success: false, usd_value_change: 0, error: 'reverted'}
  const reply = {pre_exec: {success: false}, balance_change, native_token: token(), gas: {}}
  // A plain text does not fit the error record, so it is wrapped as the record's `msg`.
  expect(fitted(reply, preExecResult).balance_change.error).toEqual({msg: 'reverted'})
})
