/*
 * Checks approvals on their way from the remote API's records to the sorted, searchable lists.
 * Most tests build records with the sample helpers, let `listsOf` group them by contract and by
 * asset, and compare ids, names or keys with the expected order. The last one goes through
 * `fetchApprovals` instead, with spies in place of the requests, to see how the failure of single
 * chains is handled.
 */
import {afterEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {encodeApprovalSpenderKey} from '../selection/RevokeItem'
import {entriesOf} from '../selection/revokeSelection'
import {searchApprovals} from './ApprovalIndex'
import type {ApprovalItem} from './ApprovalItem'
import {itemName} from './approvalTexts'
import {fetchApprovals} from './fetchApprovals'
import {approvedCollection, approvedNft, approvedToken, listsOf, sampleSpender as spender} from './sampleApprovals'

const ids = (items: readonly {id: string}[] = []) => items.map(({id}) => id)

// The spies sit on the shared `openapi` object, and would otherwise answer in later tests too.
afterEach(() => void vi.restoreAllMocks())

it('lists every approval once, under a key that is the same in both groupings', () => {
  // One address takes part in six different approvals: two for the token on eth, directly and by
  // `permit2_id`, one on bsc, two for single NFTs and one for the collection. The collection is
  // given twice and must count once.
  const plain = spender('0x5')
  const {contract, assets} = listsOf(
    [approvedToken('0xa', [plain, spender('0x5', {permit2_id: '0x2'})]), approvedToken('0xa', [plain], 'bsc')],
    [approvedNft('0xc', '0', plain), approvedNft('0xc', '7', plain)],
    [approvedCollection('0xc', plain), approvedCollection('0xc', plain)],
  )
  const keysOf = (items: ApprovalItem[]) => new Set(items.flatMap(entriesOf).map(encodeApprovalSpenderKey))
  expect(keysOf(contract).size).toBe(6)
  expect(keysOf(assets)).toEqual(keysOf(contract))
  expect(contract.map(({chain, list}) => [chain, list.length])).toEqual([
    ['eth', 5],
    ['bsc', 1],
  ])
  expect(assets.slice(2).map(itemName)).toEqual(['Punk #7', 'Punk #0', 'Punk'])
  // `JSON.stringify` throws on a cycle, so a spender's link back to its asset must not be one that
  // it follows.
  expect(() => JSON.stringify(assets[0]?.list)).not.toThrow()
})

it("lists contracts by the remote API's rating together with their trust value and revokes", () => {
  const [danger, warning] = [{risk_level: 'danger'}, {risk_level: 'warning'}]
  // The figures lie right at the limits: 9,999 dollars is dangerous and 10,000 doubtful; 41
  // revokes for 10 approvals exceed four times as many, 40 do not; 9 revokes are too few to count.
  // The ranks run 0, 1, four times 2, twice 3 and three times 4.
  const inOrder = [
    spender('flagged, unused', {...danger, spend_usd_value: 9_999}),
    spender('flagged, little used', {...danger, spend_usd_value: 10_000}),
    spender('flagged', danger),
    spender('doubted, fled', {...warning, approve_user_count: 10, revoke_user_count: 41}),
    spender('unused and fled', {spend_usd_value: 50, approve_user_count: 0, revoke_user_count: 10}),
    spender('unused', {spend_usd_value: 0}),
    spender('doubted', warning),
    spender('being left', {approve_user_count: 10, revoke_user_count: 40}),
    spender('without figures', {spend_usd_value: null}),
    spender('a few revokes', {spend_usd_value: 100_000, approve_user_count: 0, revoke_user_count: 9}),
    spender('much used', {spend_usd_value: 1e9}),
  ]
  // Given in both directions, so that a stable sort cannot pass merely by keeping the order it was
  // given.
  for (const given of [inOrder, [...inOrder].reverse()]) {
    expect(ids(listsOf([approvedToken('0xa', given)]).contract)).toEqual(ids(inOrder))
  }
})

it('lists assets with a risky spender first, then those of the busiest chain, and their spenders by risk and amount', () => {
  const {assets} = listsOf([
    approvedToken('lonely', [spender('0x1')], 'bsc'),
    approvedToken('three', [spender('0x1'), spender('0x2'), spender('0x0', {value: 9})]),
    approvedToken('one', [spender('0x1')]),
    approvedToken('doubted', [spender('0x3', {risk_level: 'warning'})], 'op'),
    approvedToken(
      'flagged',
      [spender('0x3', {risk_level: 'warning', value: 1000}), spender('0x4', {risk_level: 'danger'})],
      'op',
    ),
  ])
  expect(ids(assets)).toEqual(['flagged', 'doubted', 'three', 'one', 'lonely'])
  // Risk goes before amount: 0x4 is dangerous with a value of 1, 0x3 doubtful with 1000.
  expect(ids(assets[0]?.list)).toEqual(['0x4', '0x3'])
  // The value 9 wins, and of the two with value 1 the greater id comes first.
  expect(ids(assets[2]?.list)).toEqual(['0x0', '0x2', '0x1'])
})

it.each([
  [' BSC ', ['0xBEEF']],
  ['0xbe', ['0xBEEF']],
  ['unknown', ['0xBEEF']],
  ['phish', ['0x1']],
  ['punk', []],
])('a search for "%s" finds the contracts %j', (keyword, found) => {
  // 'unknown' has to find the spender without a protocol, so this one has a name. 'punk' names an
  // asset, which brings up no contract.
  const named = spender('0x1', {risk_alert: 'Phishing', protocol: {name: 'Swap', logo_url: '', chain: 'eth'}})
  const lists = listsOf([approvedToken('0xa', [spender('0xBEEF')], 'bsc')], [approvedNft('0xc', '1', named)])
  expect(ids(searchApprovals(lists, keyword).contract)).toEqual(found)
})

it('names the chains whose answer failed or makes no sense, and keeps the rest', async () => {
  vi.spyOn(openapi, 'usedChainList').mockResolvedValue(JSON.parse('[{"id": "eth"}, {"id": "bsc"}, {"id": "op"}]'))
  // For op the request succeeds, but its record is empty. The chain must be reported as failed all
  // the same, without losing the others.
  vi.spyOn(openapi, 'tokenAuthorizedList').mockImplementation(async (_, chain) =>
    chain === 'op' ? JSON.parse('[{}]') : [approvedToken('0xa', [spender('0x1')], chain)],
  )
  vi.spyOn(openapi, 'userNFTAuthorizedList').mockImplementation(async (_, chain) => {
    if (chain === 'bsc') throw new Error('offline')
    return {total: 0, contracts: [], tokens: []}
  })
  const {contract, failedChains} = await fetchApprovals('0x0')
  expect(failedChains).toEqual(['bsc', 'op'])
  // One each on eth and bsc: the tokens of bsc are kept although its NFT request failed.
  expect(contract).toHaveLength(2)
})
