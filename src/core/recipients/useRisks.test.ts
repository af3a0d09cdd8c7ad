// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {afterAll, afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {keyringService} from '@/core/container'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import type {AddrDescription, Cex} from '@/core/foundation/api/records/addresses'
import {failedQueries} from '@/core/foundation/query/failedQueries'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {useAddrDescription} from './useAddrDescription'
import {RiskType, useRisks} from './useRisks'

const {NEVER_SEND, SCAM_ADDRESS, CONTRACT_ADDRESS, CEX_NO_DEPOSIT} = RiskType
const STRANGER = `0x${'f'.repeat(40)}`
const FAR = {id: 'far', name: 'Far', logo_url: ''}

const addrDesc = vi.spyOn(openapi, 'addrDesc')
const hasTransfer = vi.spyOn(openapi, 'hasTransferAllChain')
/**
 * The bare description has no danger flag, exchange or contract and so yields no risk; a test adds
 * just what it is about.
 */
const describedAs = (known: Partial<AddrDescription>) => ({desc: {usd_value: 0, born_at: 0, ...known}})

beforeAll(async () => {
  await startTestCache()
  await keyringService.boot('password')
  // Eleven accounts, one more than the ten that are asked about. Each key is a two-digit number
  // repeated to 64 hex digits.
  for (let key = 11; key <= 21; key++) await keyringService.addKeyring(new SimpleKeyring([`${key}`.repeat(32)]))
  await getDefaultStore().set(accountsAtom)
  vi.useFakeTimers()
})
beforeEach(() => {
  addrDesc.mockReset().mockResolvedValue(describedAs({}))
  hasTransfer.mockReset().mockResolvedValue({has_transfer: false})
})
afterEach(async () => {
  cleanup()
  // The look-ups of all checks share one pace.
  await pass(5000)
})
afterAll(() => void vi.useRealTimers())

const check = (address = STRANGER, cex?: Cex) => renderQuery(() => useRisks(address, cex), {}).result

// The risks are compared in order, with `NEVER_SEND` last. One deployment with a multisig is
// enough to drop the contract warning, and an exchange named by the person overrides `is_deposit:
// false`.
it.each<{known: Partial<AddrDescription>; cex?: Cex; risks: RiskType[]}>([
  {
    known: {is_scam: true, cex: {...FAR, is_deposit: false}, contract: {eth: {}}},
    risks: [SCAM_ADDRESS, CEX_NO_DEPOSIT, CONTRACT_ADDRESS],
  },
  {known: {is_danger: true}, risks: [SCAM_ADDRESS]},
  {known: {contract: {eth: {}, bsc: {multisig: FAR}}}, risks: []},
  {known: {cex: {...FAR, is_deposit: false}}, cex: FAR, risks: []},
])('finds $risks in $known, and then that nothing was ever sent', async ({known, cex, risks}) => {
  addrDesc.mockResolvedValue(describedAs(known))
  const result = check(STRANGER, cex)
  // Ten look-ups at five a second start at 0 and 1000 ms, so 1500 ms sees them all through and
  // stays below the limit of two seconds.
  await pass(1500)
  expect(result.current).toMatchObject({loading: false, risks: [...risks, NEVER_SEND]})
})

it('asks about the ten leading addresses but the recipient, five in a second', async () => {
  // The recipient is itself one of the ten leading addresses, which leaves nine senders: five in
  // the first second, four in the next.
  check(getDefaultStore().get(accountsAtom).list[2]?.address)
  await pass(900)
  expect(hasTransfer).toHaveBeenCalledTimes(5)
  await pass(3000)
  expect(hasTransfer).toHaveBeenCalledTimes(9)
})

// An answer after 2500 ms misses the limit of 2000, so even its `false` proves nothing any more.
it.each([
  ['finds a transfer', async () => ({has_transfer: true})],
  ['fails', () => Promise.reject(new Error('down'))],
  ['comes too late', () => sleep(2500).then(() => ({has_transfer: false}))],
])('does not claim that nothing was sent when one look-up %s', async (_, answer) => {
  // Only the first look-up behaves this way. The others find no transfer, and one doubtful sender
  // must be enough to withhold the claim.
  hasTransfer.mockImplementationOnce(answer)
  const result = check()
  await pass(4000)
  expect(result.current).toMatchObject({loading: false, risks: []})
})

it('stops waiting after two seconds, and still adds what a late description says', async () => {
  addrDesc.mockImplementation(() => sleep(5000).then(() => describedAs({is_scam: true})))
  const result = check()
  await pass(1900)
  // At 1900 ms the limit is not reached; 200 ms later it is, and at 5100 ms the description has
  // come.
  expect(result.current.loading).toBe(true)
  await pass(200)
  expect(result.current).toMatchObject({loading: false, isDescribing: true, risks: []})
  await pass(3000)
  // `NEVER_SEND` stays out although the transfers were looked up in time: once the check was late,
  // that risk is not added afterwards.
  expect(result.current).toMatchObject({isDescribing: false, risks: [SCAM_ADDRESS]})
})

it('says that the description failed, and asks again', async () => {
  addrDesc.mockRejectedValueOnce(new Error('down')).mockResolvedValue(describedAs({is_scam: true}))
  const result = check()
  // A failed description counts as answered, so the check ends within its limit and `NEVER_SEND`
  // can still stand beside the risk that the retry brings.
  await pass(1500)
  act(() => result.current.onRetry?.())
  await pass(100)
  expect(result.current).toMatchObject({risks: [SCAM_ADDRESS, NEVER_SEND], onRetry: undefined})
})

it('reads a description that has failed again by itself, also where nothing draws the failure', async () => {
  addrDesc.mockRejectedValueOnce(new Error('down')).mockResolvedValue(describedAs({is_scam: true}))
  const {client, result} = renderQuery(() => useAddrDescription(STRANGER), {})
  await pass(100)
  // The look-up itself swallows the error and returns nothing. The query is found here only
  // because `useAddrDescription` throws on an empty result, which makes it a failed one.
  failedQueries(client).readAgain()
  await pass(100)
  expect(result.current.data).toMatchObject({is_scam: true})
})
