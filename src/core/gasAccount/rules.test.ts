// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {customRPCService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {isPlainLogin} from '@/core/provider/methods/loginText'
import {alice, approve, bob, openWallet} from '@/core/provider/testRequests'
import {arrangeDepositTokens, depositObstacle} from './deposit/depositRules'
import {useDepositForm} from './deposit/useDepositForm'
import {setGasAccount} from './gasAccountSig'
import {productsAbove} from './purchase/gasAccountProducts'
import {useGasAccountsOf} from './useGasAccountsOf'
import {payoutOf} from './withdraw/useWithdrawForm'

/**
 * The id is made from the amount, so two tokens of equal amount would share an id. With the
 * default price of 1 the amount is also the value in dollars.
 */
const token = (symbol: string, amount: number, chain = 'eth', price = 1) =>
  ({id: `0x${amount}`, symbol, amount, chain, price, decimals: 6}) as TokenItem

// Format is judged before size: "$1,000" fails as no whole amount, not as too large. The upper
// bound is inclusive, as 500 passes and 501 does not.
it.each([
  ['0', '$0', false, 'zeroInvalidAmount'],
  ['00', '', false, undefined],
  ['$0012', '$12', true, undefined],
  ['7.5', '$7.5', false, 'wholeAmount'],
  ['$1,000', '$1,000', false, 'wholeAmount'],
  ['500', '$500', true, undefined],
  ['501', '$501', false, 'invalidAmount'],
])('the typed amount %s shows as "%s"', (typed, customText, isValid, error) => {
  const {result} = renderQuery(useDepositForm, undefined)
  act(() => result.current.amount.setPreset(undefined))
  act(() => result.current.amount.setCustomText(typed))
  expect(result.current.amount).toMatchObject({customText, isValid, error})
})

it('forgets the token when it no longer covers the amount, or another address pays', () => {
  const {result} = renderQuery(useDepositForm, undefined)
  act(() => result.current.chooseAccount(alice))
  act(() => result.current.setToken(token('USDC', 50)))
  // Choosing the same address again must keep the token.
  act(() => result.current.chooseAccount(alice))
  expect(result.current.token).toBeDefined()
  act(() => result.current.amount.setPreset(100))
  // 50 would cover 10 again, but the token was dropped at 100 and must not come back by itself.
  act(() => result.current.amount.setPreset(10))
  expect(result.current.token).toBeUndefined()

  // Set anew, so that the next expectation depends on the change of address alone.
  act(() => result.current.setToken(token('USDC', 50)))
  act(() => result.current.chooseAccount(bob))
  expect(result.current.token).toBeUndefined()
})

/**
 * Gives the promise of the deposit without waiting for it, since a caller may have to approve a
 * request before it can settle.
 */
function startDeposit() {
  setGasAccount('signature', alice)
  // The helper would make the id "0x50", which has not the length of an address.
  const usdc = {...token('USDC', 50), id: bob.address}
  vi.spyOn(openapi, 'getToken').mockResolvedValue(usdc)
  const {result} = renderQuery(useDepositForm, undefined)
  act(() => result.current.chooseAccount({...alice, type: KEYRING_TYPE.KeystoneKeyring}))
  act(() => result.current.setToken(usdc))
  return result.current.deposit(new AbortController().signal)
}

it('deposits no token whose contract has other decimals than all answers of the server', async () => {
  // One 32-byte word holding 4, against the 6 decimals that both the chosen token and the mocked
  // server answer give.
  vi.spyOn(customRPCService, 'defaultEthRPC').mockResolvedValueOnce(`0x${'4'.padStart(64, '0')}`)
  await expect(startDeposit()).rejects.toThrow('wrongDecimals')
})

it('says why a deposit did not go out when no approval has shown that', async () => {
  await openWallet()
  // The expectation is attached before the approval, so the rejection already has a handler when
  // it comes.
  const refused = expect(startDeposit()).rejects.toThrow('No keyring found')
  await act(() => approve('SignTx'))
  await refused
})

it('offers no token of a chain without a deposit address, and only what is worth a dollar', () => {
  const [few, exact, many] = [token('USDT', 5), token('USDC', 10), token('DAI', 90, 'bsc')]
  const others = [token('ETH', 50, 'eth', 3000), token('NEW', 40, 'eth', 0), token('OLD', 30, 'eth', 0.9)]
  // The xdai token has the largest amount, yet belongs to no expected group.
  const listed = [few, exact, token('USDC', 999, 'xdai'), ...others, many]
  // At a minimum of 10 dollars, exactly 10 is sufficient, and 90 comes before it. ETH is worth
  // 150,000 dollars here and still counts among the others.
  const sorted = {sufficient: [many, exact], insufficient: [few], others}
  expect(arrangeDepositTokens(listed, 10, '')).toMatchObject(sorted)
  // The search ignores case and the leading space. The flag stays false although only the
  // insufficient token is left.
  expect(arrangeDepositTokens(listed, 10, ' UsdT')).toEqual({
    sufficient: [],
    insufficient: [few],
    others: [],
    isAllInsufficient: false,
  })
  expect(arrangeDepositTokens(listed, 100, '').isAllInsufficient).toBe(true)
})

// The limit itself is already too much: 1000 is held back, 999.99 is not. Where both reasons
// apply, as at 1500, the risk is named.
it.each([
  [999.99, undefined, undefined],
  [1000, false, 'gasExceed'],
  [1500, true, 'risk'],
])('a balance of %d with the risk flag %s is held back by %s', (balance, isRisk, obstacle) => {
  expect(depositObstacle(balance, isRisk)).toBe(obstacle)
})

// The price must be exceeded, so 20 does not offer 20. Nothing exceeds 500, which leaves the
// dearest product.
it.each([
  [0, [5, 10, 20]],
  [20, [50, 100]],
  [500, [100]],
])('above $%d the store offers %j', (minPrice, prices) => {
  expect(productsAbove(minPrice).map(({price}) => price)).toEqual(prices)
})

// The amount is the balance, capped at the limit of 20, with the fee not deducted. A balance equal
// to the fee of 1 is enough. In the last row the chain's balance falls short too, but the missing
// gas is reported first.
it.each([
  {balance: 50, l1_balance: 20, amount: 20, error: undefined},
  {balance: 1, l1_balance: 20, amount: 1, error: undefined},
  {balance: 50, l1_balance: 19, amount: 20, error: 'noEnoughValueBalance'},
  {balance: 0.5, l1_balance: 0, amount: 0.5, error: 'noEnoughGas'},
])('of $balance dollars $amount are withdrawn: $error', ({balance, l1_balance, ...payout}) => {
  expect(payoutOf(balance, {chain_id: 'eth', withdraw_limit: 20, withdraw_fee: 1, l1_balance})).toEqual(payout)
})

it('lists funded gas accounts first, then empty, unopened and unknown ones', async () => {
  const balances: Record<string, number> = {rich: 9, funded: 5}
  vi.spyOn(openapi, 'getGasAccountInfoV2').mockImplementation(async ({id}) => {
    if (id === 'unknown') throw new Error('offline')
    return {account: {id, balance: balances[id] ?? 0, no_register: id === 'unopened'}}
  })
  const order = ['rich', 'funded', 'empty', 'unopened', 'unknown']
  // Reversed, so that the expected order cannot simply be that of the input.
  const accounts = order.map(address => ({...alice, address})).reverse()
  const {result} = renderQuery(() => useGasAccountsOf(accounts), undefined)
  await waitFor(() => expect(result.current.map(({account}) => account.address)).toEqual(order))
})

const OWNER = '0xF39Fd6e51aad88F6F4ce6aB8827279cffFb92266'
// For accounts that can sign directly, `signText` signs a text that passes here without showing
// it. The owner's address counts in either case, but naming it is not enough: a further address, a
// long hex string, a site's name or a line break each turn up in a refused text.
it.each([
  [`Log in to the gas account of ${OWNER}.`, true],
  [`Welcome to ZodOveraze! Wallet: ${OWNER.toLowerCase()}, nonce: 81723`, true],
  [`0x${'5a'.repeat(32)}`, false],
  ['Log in to your gas account', false],
  [`Log in as ${OWNER}`, false],
  [`Gas account of ${OWNER}: ${'5a'.repeat(32)}`, false],
  [`Gas account of ${OWNER}, paid by 0x70997970c51812dc3a010c7d01b50e0d17dc79c8`, false],
  [`play.example wants you to sign in to its gas account: ${OWNER}`, false],
  [`Sign in to the gas account:\n${OWNER}`, false],
])('%s may be signed unseen: %s', (text, isPlain) => {
  expect(isPlainLogin(text, OWNER)).toBe(isPlain)
})
