/*
 * Checks that `sendToken` and `transferNFT` each turn a transfer into a single
 * `eth_sendTransaction` request with the right target, value and call data. The provider is
 * mocked, so the request is inspected where it would be handed over and nothing is signed. The
 * expected data is encoded from signatures written out here, independently of those the sending
 * code uses.
 */
import {encodeFunctionData, parseAbi} from 'viem'
import {beforeEach, expect, it, vi} from 'vitest'
import {FRIEND, SENDER} from '@/core/actions/samples/sampleParties'
import {provider} from '@/core/provider/provider'
import {sendToken, transferNFT} from './apiToken'

vi.mock('@/core/provider/provider')

const CONTRACT = '0xc0de000000000000000000000000000000000001'
const account = {address: SENDER, type: 'HD Key Tree', brandName: 'HD Key Tree'}
const toFriend = {chainServerId: 'eth', account, to: FRIEND}
const nft = {...toFriend, contractId: CONTRACT, tokenId: '7', amount: 3}

/**
 * viem picks between the two `safeTransferFrom` overloads by the arguments: three for ERC-721,
 * five for ERC-1155.
 */
const abi = parseAbi([
  'function transfer(address, uint256)',
  'function safeTransferFrom(address, address, uint256)',
  'function safeTransferFrom(address, address, uint256, uint256, bytes)',
])
const functionName = 'safeTransferFrom'

beforeEach(() => void vi.resetAllMocks())

it.each([
  {
    asset: 'a token',
    send: () => sendToken({...toFriend, tokenId: CONTRACT, rawAmount: '1000'}),
    tx: {to: CONTRACT, value: '0x0', isSend: true},
    data: encodeFunctionData({abi, functionName: 'transfer', args: [FRIEND, 1000n]}),
  },
  {
    asset: 'no coins',
    // The coin goes straight to the friend, not to a contract. This case has no `data`, and the
    // matcher takes an undefined field for an absent one.
    send: () => sendToken({...toFriend, tokenId: 'eth', rawAmount: '0'}),
    tx: {to: FRIEND, value: '0x0', isSend: true},
  },
  {
    asset: 'an ERC-721',
    // The shared `amount` of 3 is passed here too and must not show up in the encoded call.
    send: () => transferNFT({...nft, abi: 'ERC721'}),
    tx: {to: CONTRACT},
    data: encodeFunctionData({abi, functionName, args: [SENDER, FRIEND, 7n]}),
  },
  {
    asset: 'an ERC-1155',
    send: () => transferNFT({...nft, abi: 'ERC1155'}),
    tx: {to: CONTRACT},
    data: encodeFunctionData({abi, functionName, args: [SENDER, FRIEND, 7n, 3n, '0x']}),
  },
])('$asset to a friend goes to review as the right call', async ({send, tx, data}) => {
  await send()
  const request = {method: 'eth_sendTransaction', params: [{from: SENDER, chainId: 1, ...tx, data}]}
  expect(provider).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({data: request, account}))
})
