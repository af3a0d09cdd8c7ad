import {type Hex, padHex, toFunctionSelector, toHex, zeroAddress} from 'viem'
import {beforeEach, expect, it, vi} from 'vitest'
import {sampleNFT, sampleToken} from '@/core/actions/samples/sampleAssets'
import {FRIEND, SENDER, STRANGER} from '@/core/actions/samples/sampleParties'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {ignoreUserRejection} from '@/core/foundation/ProviderError'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {provider} from '@/core/provider/provider'
import {approveToken, lockdownPermit2, revoke, revokeNFTApprove} from './apiApprovals'
import {type Grant, readGrant, revokeGrant} from './grants'

vi.mock('@/core/provider/provider')
vi.mock('@/core/provider/inApp/requestETHRpc')

const CONTRACT = '0xc0de000000000000000000000000000000000001'
const account = {address: SENDER, type: 'HD Key Tree', brandName: 'HD Key Tree'}
const on = {chainServerId: 'eth', account}
const nft = {...on, contractId: CONTRACT, spender: FRIEND, nftTokenId: '7', isApprovedForAll: false}
const nftGrant: Grant = {type: 'nft', spender: FRIEND, nft: {...sampleNFT(7), contract_id: CONTRACT}}
const tokenGrant: Grant = {type: 'token', spender: FRIEND, token: sampleToken('USDC', 0, {id: CONTRACT})}

const word = (value: Hex | number) => padHex(typeof value === 'number' ? toHex(value) : value)
const call = (signature: string, ...words: (Hex | number)[]) => ({
  to: CONTRACT,
  data: toFunctionSelector(signature) + words.map(value => word(value).slice(2)).join(''),
})

beforeEach(() => void vi.resetAllMocks())

it.each([
  ['an allowance revoked', () => revokeGrant(tokenGrant, account), call('approve(address,uint256)', FRIEND, 0)],
  ['one NFT revoked', () => revokeGrant(nftGrant, account), call('approve(address,uint256)', zeroAddress, 7)],
  [
    'an ERC-1155 revoked, always as a whole',
    () => revokeNFTApprove({...nft, abi: 'ERC1155'}),
    call('setApprovalForAll(address,bool)', FRIEND, 0),
  ],
  [
    'a lockdown',
    () => lockdownPermit2({...on, id: CONTRACT, tokenSpenders: [{token: STRANGER, spender: FRIEND}], gasPrice: '0x5'}),
    {...call('lockdown((address,address)[])', 32, 1, STRANGER, FRIEND), gasPrice: '0x5'},
  ],
])('%s goes to review as the right call', async (_, send, tx) => {
  await send()
  const data = {method: 'eth_sendTransaction', params: [{from: SENDER, chainId: 1, ...tx}]}
  expect(provider).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({data, account}))
})

it('only builds when asked to, and lets the extra fields win', async () => {
  const $ctx = {ga: {source: 'tokenApproval'}}
  const approval = {...on, id: CONTRACT, spender: FRIEND, amount: 0, $ctx, extra: {to: STRANGER}}
  expect(await approveToken({...approval, isBuild: true})).toMatchObject({$ctx, params: [{to: STRANGER}]})
  expect(provider).not.toHaveBeenCalled()
})

it.each([
  [{account: null, chainServerId: 'none', abi: ''}, 'No current account'],
  [{chainServerId: 'none', abi: ''}, 'Invalid chain id'],
  [{abi: 'ERC20'}, 'unknown contract abi'],
  [{abi: 'ERC721', nftTokenId: ''}, 'not a whole number'],
  [{abi: 'ERC721', nftTokenId: 2 ** 60}, 'not a whole number'],
])('refuses %j', async (changes, message) => {
  await expect(revokeNFTApprove({...nft, ...changes})).rejects.toThrow(message)
})

it('revokes a list with one lockdown for each Permit2 contract and chain, and stops at the first refusal', async () => {
  const allowance = {chainServerId: 'eth', permit2Id: CONTRACT, tokenId: STRANGER, spender: FRIEND}
  const list = [
    {...allowance, permit2Id: undefined, tokenId: CONTRACT},
    allowance,
    {...allowance, chainServerId: 'bsc'},
    {...nft, abi: 'ERC721' as const},
    {...allowance, spender: SENDER},
  ]
  const error = new Error('refused')
  vi.mocked(provider).mockResolvedValueOnce('0x1').mockResolvedValueOnce('0x2').mockRejectedValueOnce(error)
  expect(await revoke({list, account})).toEqual({sent: [list[1], list[4], list[2]], error})
  expect(vi.mocked(provider).mock.calls.map(([{data}]) => data.params)).toMatchObject([
    [{chainId: 1, ...call('lockdown((address,address)[])', 32, 2, STRANGER, FRIEND, STRANGER, SENDER)}],
    [{chainId: 56, ...call('lockdown((address,address)[])', 32, 1, STRANGER, FRIEND)}],
    [call('approve(address,uint256)', FRIEND, 0)],
  ])
})

it('asks for no further revoke once the person has left, as the lock makes them', async () => {
  vi.mocked(provider).mockImplementationOnce(async () => eventBus.emit(EVENT_ROUTE_CHANGE, {}))
  const list = ['1', '2'].map(nftTokenId => ({...nft, nftTokenId, abi: 'ERC721' as const}))
  expect(await revoke({list, account})).toMatchObject({sent: [list[0]], error: {code: 4001}})
  expect(provider).toHaveBeenCalledOnce()
})

it('reads what is left of a grant, and takes no answer for a failure rather than for nothing', async () => {
  const read = async (grant: Grant, answer: Hex) => {
    vi.mocked(requestETHRpc).mockResolvedValue(answer)
    return (await readGrant(grant, account)).toFixed()
  }
  expect(await read(tokenGrant, word(12_500_000))).toBe('12.5')
  expect([await read(nftGrant, word(FRIEND)), await read(nftGrant, word(STRANGER))]).toEqual(['1', '0'])
  await expect(read(tokenGrant, '0x')).rejects.toThrow()
})

it('asks the chain whether an NFT stands for its collection, and takes only a refusal for "no approval"', async () => {
  const grant = {...nftGrant, mayBeCollection: true}
  const noOperator = () => vi.mocked(requestETHRpc).mockResolvedValueOnce(word(0))
  noOperator().mockRejectedValueOnce(new Error('execution reverted: no such token'))
  expect((await readGrant(grant, account)).toFixed()).toBe('0')
  noOperator().mockRejectedValueOnce(new Error('timeout'))
  await expect(readGrant(grant, account)).rejects.toThrow('timeout')

  noOperator()
  await revokeGrant(grant, account)
  expect(vi.mocked(provider).mock.lastCall?.[0].data.params).toMatchObject([
    call('approve(address,uint256)', zeroAddress, 7),
  ])

  // Whoever leaves during the question is not asked to sign on another screen.
  vi.mocked(provider).mockClear()
  noOperator()
  const left = revokeGrant(grant, account).catch(ignoreUserRejection)
  eventBus.emit(EVENT_ROUTE_CHANGE, {})
  await left
  expect(provider).not.toHaveBeenCalled()
})
