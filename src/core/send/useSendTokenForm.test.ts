// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {beforeAll, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {keyringService, transactionHistoryService} from '@/core/container'
import {removeCexId, setCexId} from '@/core/database/balance/cexId'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {makeTokenFromChain} from '@/core/foundation/chains/formatChain'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {failedQueries} from '@/core/foundation/query/failedQueries'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import {gasMarketV2} from '@/core/provider/apiProvider'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {globalSupportCexList} from '@/core/recipients/exchanges'
import type {SendScreenParams} from '@/core/recipients/SendScreenParams'
import {sendScreenParamsAtom} from '@/core/recipients/useSendRoutes'
import {abandonMiniApproval} from '@/core/signing/mini/miniRequest'
import {agreeToCost} from '@/core/signing/mini/testPress'
import {isReviewInUseAtom} from '@/core/signing/review'
import {pretendAppState} from '@/platform/appState'
import {type SendTokenForm, useSendTokenForm} from './useSendTokenForm'

const {approve, recommend} = vi.hoisted(() => ({approve: vi.fn(), recommend: vi.fn()}))
vi.mock('@/core/provider/inApp/sendRequest', () => ({
  sendRequest: async ({data, onRecorded}: {data: {params: unknown[]}; onRecorded: unknown}, isBuild?: boolean) =>
    isBuild ? data : approve(data.params[0], onRecorded),
}))
vi.mock('@/core/recipients/getRecommendToken', () => ({getRecommendToken: recommend}))

vi.mock('@/core/provider/apiProvider', {spy: true})
vi.mock('@/core/provider/inApp/requestETHRpc', {spy: true})

const FROM = `0x${'a'.repeat(40)}`
const TO = `0x${'f'.repeat(40)}`
const FAST = {level: 'fast', price: 2e9, priority_price: 0, front_tx_count: 0, estimated_seconds: 0}
const held = (chain: Chain, wei = 10n ** 18n): TokenItem => ({
  ...makeTokenFromChain(chain),
  raw_amount_hex_str: `0x${wei.toString(16)}`,
})
const [ETH, BNB] = [held(CHAINS.ETH), held(CHAINS.BSC)]

const {getToken: askForToken} = openapi
const getToken = vi.spyOn(openapi, 'getToken')
const market = vi.mocked(gasMarketV2)
const node = vi.mocked(requestETHRpc)

beforeAll(async () => {
  await startTestCache()
  vi.spyOn(openapi, 'isBlockedAddress').mockResolvedValue({is_blocked: false})
  market.mockResolvedValue([FAST])
})
beforeEach(() => {
  approve.mockReset().mockResolvedValue('0xhash')
  recommend.mockImplementation(async ({chain, tokenId}) => ({chain, tokenId}))
  node.mockResolvedValue('0x')
  getToken.mockImplementation(async (_address, chain) => (chain === 'eth' ? ETH : BNB))
})

function render(
  type: string = KEYRING_TYPE.WatchAddressKeyring,
  route: SendScreenParams = {chainEnum: 'ETH', tokenId: 'eth'},
) {
  getDefaultStore().set(sendScreenParamsAtom, route)
  const account = {address: FROM, type, brandName: type}
  return renderQuery(useSendTokenForm, {account, to: TO, route, isFocused: true}).result
}

type Form = ReturnType<typeof render>

const loaded = (form: Form, {chain}: TokenItem) => waitFor(() => expect(form.current.record?.chain).toBe(chain))

async function send(form: Form, amount: string) {
  act(() => form.current.setAmount(amount))
  await act(() => form.current.submit())
}

function later<Value>() {
  let give = (_value: Value) => {}
  const promise = new Promise<Value>(resolve => {
    give = resolve
  })
  return {promise, give: (value: Value) => act(async () => give(value))}
}

it('sends nothing before the picked token has loaded, and keeps it when a recommendation comes late', async () => {
  const [recommendation, record] = [later<object>(), later<TokenItem>()]
  recommend.mockReturnValue(recommendation.promise)
  getToken.mockReturnValue(record.promise)
  const form = render(KEYRING_TYPE.WatchAddressKeyring, {})
  act(() => form.current.pick(BNB))
  await send(form, '1')
  expect(approve).not.toHaveBeenCalled()

  await recommendation.give({chain: 'eth', tokenId: 'eth'})
  await record.give(BNB)
  await loaded(form, BNB)
  await act(() => form.current.submit())
  expect(approve.mock.calls.map(([tx]) => tx)).toMatchObject([{chainId: 56, value: BNB.raw_amount_hex_str}])
})

it.each([
  {what: 'the usual token', route: {}, opensWith: BNB},
  {what: 'a chosen one', route: {chainEnum: 'ETH', tokenId: 'eth'}, opensWith: ETH},
])('opens with what suits the recipient in place of $what: $opensWith.symbol', async ({route, opensWith}) => {
  recommend.mockResolvedValue({chain: 'bsc', tokenId: 'bsc'})
  const form = render(KEYRING_TYPE.WatchAddressKeyring, route)
  await waitFor(() => expect(form.current.record?.symbol).toBe(opensWith.symbol))
})

it.each<[string, (form: SendTokenForm) => void]>([
  ['typed', form => form.setAmount('1')],
  ['set by Max', form => form.handleClickMaxButton()],
])('keeps the token of an amount that was %s when another recipient is chosen', async (_, enter) => {
  recommend.mockResolvedValue({chain: 'bsc', tokenId: 'bsc'})
  const form = render(KEYRING_TYPE.WatchAddressKeyring, {})
  await loaded(form, BNB)
  act(() => enter(form.current))

  recommend.mockResolvedValue({chain: 'eth', tokenId: 'eth'})
  const next = render(KEYRING_TYPE.WatchAddressKeyring, getDefaultStore().get(sendScreenParamsAtom))
  await waitFor(() => expect(next.current.record?.symbol).toBe(BNB.symbol))
})

it('allows the whole balance and not a wei more, also after the balance has changed', async () => {
  const form = render()
  await loaded(form, ETH)
  const allowed = ['', '.', '1.000000000000000001', '0', '1'].filter(text => {
    act(() => form.current.setAmount(text))
    return form.current.canSubmit
  })
  expect(allowed).toEqual(['0', '1'])

  getToken.mockResolvedValue(held(CHAINS.ETH, 5n))
  act(() => renewBalances([FROM]))
  await waitFor(() => expect(form.current).toMatchObject({isInsufficient: true, canSubmit: false}))
})

it('shows the balance after a payment that is mined while the first balance is on its way', async () => {
  const before = later<TokenItem>()
  getToken.mockClear().mockReturnValueOnce(before.promise)
  const form = render()
  await waitFor(() => expect(getToken).toHaveBeenCalled())
  getToken.mockResolvedValue(held(CHAINS.ETH, 5n))
  act(() => renewBalances([FROM]))
  await before.give(ETH)
  await waitFor(() => expect(form.current.record?.raw_amount_hex_str).toBe('0x5'))
})

it('shows the balance after a payment that is mined while the form is left during a read', async () => {
  const before = later<TokenItem>()
  getToken.mockClear().mockReturnValueOnce(before.promise)
  const account = {address: FROM, type: KEYRING_TYPE.WatchAddressKeyring, brandName: ''}
  const sending = {account, to: TO, route: {chainEnum: 'ETH' as const, tokenId: 'eth'}, isFocused: true}
  getDefaultStore().set(sendScreenParamsAtom, sending.route)
  const {result: form, rerender} = renderQuery(useSendTokenForm, sending)
  await waitFor(() => expect(getToken).toHaveBeenCalled())
  rerender({...sending, isFocused: false})
  getToken.mockResolvedValue(held(CHAINS.ETH, 5n))
  act(() => renewBalances([FROM]))
  rerender(sending)
  await before.give(ETH)
  await waitFor(() => expect(form.current.record?.raw_amount_hex_str).toBe('0x5'))
})

it('shows no digits that the token cannot carry, so what is sent is what is shown', async () => {
  getToken.mockResolvedValue({...ETH, decimals: 1})
  const form = render()
  await loaded(form, ETH)
  act(() => form.current.setAmount('0.09'))
  expect(form.current.amount).toBe('0.0')
  await send(form, '1.29')
  expect(approve.mock.calls.map(([tx]) => tx)).toMatchObject([{value: '0xc'}])
})

it('Max keeps its level until the amount is edited, and a late one replaces nothing', async () => {
  const form = render()
  await loaded(form, ETH)
  const chooseMax = async () => {
    act(() => form.current.handleClickMaxButton())
    await waitFor(() => expect(form.current.reserveChoice.isOpen).toBe(true))
    return () => act(() => form.current.reserveChoice.answer(FAST))
  }
  act(() => form.current.setAmount('7'))
  const answer = await chooseMax()
  answer()
  await waitFor(() => expect(form.current).toMatchObject({amount: '0.999958', isInsufficient: false}))
  expect(form.current.reserve).toEqual({gasPrice: FAST.price, gasLimit: 21_000})

  act(() => form.current.setAmount('0.5'))
  // As the sheet does once it has closed.
  answer()
  expect(form.current).toMatchObject({amount: '0.5', reserve: undefined})

  const answerAgain = await chooseMax()
  const code = later<string>()
  node.mockReturnValue(code.promise)
  answerAgain()
  act(() => form.current.pick(BNB))
  await code.give('0x')
  await loaded(form, BNB)
  expect(form.current.amount).toBe('')
})

async function enterMax(form: Form) {
  await loaded(form, ETH)
  act(() => form.current.handleClickMaxButton())
  await waitFor(() => expect(form.current.reserveChoice.isOpen).toBe(true))
  act(() => form.current.reserveChoice.answer(FAST))
  await waitFor(() => expect(form.current.amount).toBe('0.999958'))
}

it.each<[string, (form: Form) => () => unknown]>([
  [
    'types the password',
    () => {
      const setInUse = (isInUse: boolean) => getDefaultStore().set(isReviewInUseAtom, isInUse)
      setInUse(true)
      return () => setInUse(false)
    },
  ],
  [
    'signs it in another sheet',
    form => {
      let refuse = () => {}
      approve.mockReturnValue(
        new Promise((_, reject) => {
          refuse = () => reject(userRejectedError())
        }),
      )
      void form.current.submit()
      return refuse
    },
  ],
])('Max stays what it is while somebody %s, and then follows the gas price', async (_, begin) => {
  vi.useFakeTimers({shouldAdvanceTime: true})
  onTestFinished(() => {
    vi.useRealTimers()
    market.mockResolvedValue([FAST])
  })
  const form = render()
  await enterMax(form)
  market.mockResolvedValue([{...FAST, price: 20e9}])
  const end = await act(async () => begin(form))
  await pass(6 * 60_000)
  expect(form.current.amount).toBe('0.999958')
  await act(async () => end())
  await waitFor(() => expect(form.current.amount).toBe('0.99958'))
})

it('Max follows the gas price while its form is left, and is not sent at that of hours ago', async () => {
  const account = {address: FROM, type: KEYRING_TYPE.WatchAddressKeyring, brandName: ''}
  const sending = {account, to: TO, route: {chainEnum: 'ETH' as const, tokenId: 'eth'}, isFocused: true}
  getDefaultStore().set(sendScreenParamsAtom, sending.route)
  const {result: form, rerender} = renderQuery(useSendTokenForm, sending)
  await enterMax(form)

  rerender({...sending, isFocused: false})
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3 * 3_600_000})
  market.mockResolvedValue([{...FAST, price: 20e9}])
  onTestFinished(() => {
    vi.useRealTimers()
    market.mockResolvedValue([FAST])
  })
  rerender(sending)
  await waitFor(() => expect(form.current).toMatchObject({amount: '0.99958', reserve: {gasPrice: 20e9}}))
})

it('counts what has come in while the phone was put away', async () => {
  const form = render()
  await loaded(form, ETH)
  act(() => form.current.setAmount('2'))
  expect(form.current).toMatchObject({isInsufficient: true, canSubmit: false})
  getToken.mockResolvedValue(held(CHAINS.ETH, 3n * 10n ** 18n))
  act(() => pretendAppState('background'))
  act(() => pretendAppState('active'))
  await waitFor(() => expect(form.current).toMatchObject({amount: '2', isInsufficient: false, canSubmit: true}))
})

it('opens no sheet for a Max whose prices come after the person has typed on', async () => {
  const form = render()
  await loaded(form, ETH)
  const prices = later<(typeof FAST)[]>()
  market.mockReturnValueOnce(prices.promise)
  act(() => form.current.handleClickMaxButton())
  act(() => form.current.setAmount('0.5'))
  expect(form.current.reserveChoice.isLoading).toBe(false)

  await prices.give([FAST])
  act(() => form.current.reserveChoice.answer(FAST))
  expect(form.current).toMatchObject({amount: '0.5', reserveChoice: {isOpen: false}})
})

it('opens no sheet for a Max whose prices come after the person has gone to another screen', async () => {
  const account = {address: FROM, type: KEYRING_TYPE.WatchAddressKeyring, brandName: ''}
  const sending = {account, to: TO, route: {chainEnum: 'ETH' as const, tokenId: 'eth'}, isFocused: true}
  const {result: form, rerender} = renderQuery(useSendTokenForm, sending)
  await loaded(form, ETH)
  const prices = later<(typeof FAST)[]>()
  market.mockReturnValueOnce(prices.promise)
  act(() => form.current.handleClickMaxButton())
  for (const isFocused of [false, true]) {
    rerender({...sending, isFocused})
    await prices.give([FAST])
    expect(form.current.reserveChoice.isOpen).toBe(false)
  }
})

it('tells of a blocked recipient only while its form is in front', async () => {
  const asked = vi.spyOn(openapi, 'isBlockedAddress').mockResolvedValue({is_blocked: true})
  onTestFinished(() => void asked.mockResolvedValue({is_blocked: false}))
  const account = {address: FROM, type: KEYRING_TYPE.WatchAddressKeyring, brandName: ''}
  const sending = {account, to: TO, route: {}, isFocused: true}
  const {result: form, rerender} = renderQuery(useSendTokenForm, sending)
  await waitFor(() => expect(form.current.isBlocked).toBe(true))
  rerender({...sending, isFocused: false})
  expect(form.current.isBlocked).toBe(false)
})

it('Max of a Safe is its whole balance', async () => {
  const form = render(KEYRING_TYPE.GnosisKeyring)
  await loaded(form, ETH)
  act(() => form.current.handleClickMaxButton())
  expect(form.current).toMatchObject({amount: '1', reserve: undefined})
})

it('says that a token of an unknown chain could not be read', async () => {
  const form = render()
  await loaded(form, ETH)
  act(() => form.current.pick({...ETH, chain: 'nowhere'}))
  await waitFor(() => expect(form.current).toMatchObject({isError: true, record: undefined}))
})

it.each([
  {what: 'another token', lie: {id: TO}},
  {what: 'another chain', lie: {chain: 'bsc'}},
  {what: 'other decimals of the coin', lie: {decimals: 20}},
])('pays nothing by a record of $what', async ({lie}) => {
  getToken.mockImplementation(askForToken)
  const service = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({...ETH, ...lie}))
  onTestFinished(() => service.mockRestore())
  const form = render()
  await waitFor(() => expect(form.current.isError || form.current.record).toBeTruthy())
  await send(form, '0.01')
  expect(approve).not.toHaveBeenCalled()
  expect(form.current.isError).toBe(true)
})

it("gives a Safe's nonce to one successful send of that very Safe on its own chain", async () => {
  approve.mockResolvedValue('0xqueued')
  const place = {chainId: 56, nonce: 0}
  const ofOther = render(KEYRING_TYPE.GnosisKeyring, {safeInfo: {...place, address: TO}})
  await loaded(ofOther, BNB)
  await send(ofOther, '0.1')
  const form = render(KEYRING_TYPE.GnosisKeyring, {safeInfo: {...place, address: FROM}})
  await loaded(form, BNB)
  act(() => form.current.pick(ETH))
  await loaded(form, ETH)
  await send(form, '0.1')
  act(() => form.current.pick(BNB))
  await loaded(form, BNB)
  approve.mockRejectedValueOnce(userRejectedError())
  for (const amount of ['0.2', '0.3', '0.4']) await send(form, amount)

  expect(approve.mock.calls.map(([tx]) => tx.nonce)).toEqual([undefined, undefined, '0x0', '0x0', undefined])
  expect(getDefaultStore().get(sendScreenParamsAtom).safeInfo).toBeUndefined()
})

it('keeps the amount after a failure, which it passes on, and lets go of one that may have been sent', async () => {
  const form = render()
  await loaded(form, ETH)
  act(() => form.current.setAmount('0.5'))
  approve.mockRejectedValueOnce(new Error('no such chain'))
  await act(() => expect(form.current.submit()).rejects.toThrow('no such chain'))
  expect(form.current.amount).toBe('0.5')

  approve.mockRejectedValueOnce(new MaybeSentError('0xmaybe'))
  await act(() => form.current.submit())
  expect(form.current.canSubmit).toBe(false)
})

it('offers no second payment to whoever opens the form again while the first is pushed', async () => {
  const left = render()
  await loaded(left, ETH)
  const push = later<string>()
  approve.mockImplementationOnce((_tx, onRecorded) => {
    onRecorded('0xpushing')
    return push.promise
  })
  act(() => left.current.setAmount('0.5'))
  act(() => void left.current.submit())
  await waitFor(() => expect(approve).toHaveBeenCalledOnce())
  const record = transactionHistoryService.getRecentPendingTxHistory(FROM, 'send')
  expect(record).toMatchObject({hash: '0xpushing', amount: 0.5, to: TO})

  const again = render()
  await loaded(again, ETH)
  await send(again, '0.5')
  expect(again.current.batch.isSubmitting).toBe(true)
  expect(approve).toHaveBeenCalledOnce()
  await push.give('0xpushing')
  expect(again.current.batch.isSubmitting).toBe(false)
})

it('offers no payment before it has asked whether the recipient may lose it', async () => {
  const failure = later<Error>()
  vi.spyOn(openapi, 'addrDesc').mockReturnValueOnce(failure.promise.then(error => Promise.reject(error)))
  const form = render()
  await loaded(form, ETH)
  act(() => form.current.setAmount('1'))
  expect(form.current).toMatchObject({canSubmit: true, batch: {key: undefined}})
  await failure.give(new Error('down'))
  await waitFor(() => expect(form.current.batch.key).toBeDefined())
})

/** With a key in the wallet, whose payments need no full approval. */
async function typeToPayDirectly() {
  onTestFinished(abandonMiniApproval)
  const form = render(KEYRING_TYPE.SimpleKeyring)
  await loaded(form, ETH)
  act(() => form.current.setAmount('1'))
  await agreeToCost()
  return form
}

it('has a payment to somebody of whom nothing could be found out reviewed in full', async () => {
  vi.spyOn(openapi, 'addrDesc').mockRejectedValueOnce(new Error('down'))
  vi.spyOn(openapi, 'checkSpoofing').mockResolvedValueOnce({is_spoofing: false})
  const form = await typeToPayDirectly()
  await waitFor(() => expect(form.current.batch.key).toBeDefined())
  act(() => void form.current.submit())
  await waitFor(() => expect(approve).toHaveBeenCalledOnce())
})

it('tells of a scam also where the person has tagged the address as an exchange', async () => {
  globalSupportCexList.push({id: 'near', name: 'Near', logo_url: ''})
  setCexId(TO, 'near')
  onTestFinished(() => {
    globalSupportCexList.length = 0
    removeCexId(TO)
  })
  vi.spyOn(openapi, 'addrDesc').mockResolvedValueOnce({desc: {usd_value: 0, born_at: 0, is_scam: true}})
  const form = render()
  expect(form.current.addrDesc?.cex?.id).toBe('near')
  await waitFor(() => expect(form.current.addrDesc).toMatchObject({is_scam: true, cex: {id: 'near'}}))
})

it('stays ready to pay while a failed check of the recipient is repeated', async () => {
  const check = vi.spyOn(openapi, 'checkSpoofing').mockRejectedValueOnce(new Error('down'))
  const account = {address: FROM, type: KEYRING_TYPE.WatchAddressKeyring, brandName: ''}
  const sending = {account, to: TO, route: {chainEnum: 'ETH' as const, tokenId: 'eth'}, isFocused: true}
  const {result: form, client} = renderQuery(useSendTokenForm, sending)
  await loaded(form, ETH)
  act(() => form.current.setAmount('1'))
  await waitFor(() => expect(form.current.batch.key).toBeDefined())
  const repeated = later<{is_spoofing: boolean}>()
  check.mockClear().mockReturnValueOnce(repeated.promise)
  failedQueries(client).readAgain()
  // The library draws in the next turn.
  await act(() => sleep(0))
  expect(check).toHaveBeenCalledOnce()
  expect(form.current.batch.key).toBeDefined()
})

it('has a payment to an address that imitates an earlier recipient reviewed in full', async () => {
  vi.spyOn(openapi, 'checkSpoofing').mockResolvedValueOnce({is_spoofing: true})
  const form = await typeToPayDirectly()
  await waitFor(() => expect(form.current.batch).toMatchObject({canDirectSign: true, key: expect.any(String)}))
  act(() => void form.current.submit())
  await waitFor(() => expect(approve).toHaveBeenCalledOnce())
})

it('asks nobody whether an address of the wallet imitates another, so that no failure holds up a payment to it', async () => {
  await keyringService.boot('password')
  const keyring = new SimpleKeyring(['11'.repeat(32)])
  await keyringService.addKeyring(keyring)
  await getDefaultStore().set(accountsAtom)
  const [own = ''] = await keyring.getAccounts()
  const check = vi.spyOn(openapi, 'checkSpoofing').mockClear()
  const account = {address: FROM, type: KEYRING_TYPE.SimpleKeyring, brandName: ''}
  const sending = {account, to: own, route: {chainEnum: 'ETH' as const, tokenId: 'eth'}, isFocused: true}
  const form = renderQuery(useSendTokenForm, sending).result
  await loaded(form, ETH)
  act(() => form.current.setAmount('1'))
  await waitFor(() => expect(form.current.batch.key).toBeDefined())
  expect(check).not.toHaveBeenCalled()
})
