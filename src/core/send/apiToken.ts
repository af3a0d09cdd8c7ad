/** Transfers of tokens and NFTs. */

import {erc20Abi, erc721Abi} from 'viem'
import {encodeFunctionData, numberToHex, parseAbi} from 'viem/utils'
import {add0x} from '@/core/foundation/format/address'
import type {RequestContext} from '@/core/history/sent/txRecords'
import {
  checkedNftAbi,
  checkedSender,
  type OnChainAs,
  sendOrBuild,
  toUint,
  type WholeNumber,
} from '@/core/provider/inApp/ownTransaction'

const erc1155Abi = parseAbi([
  'function safeTransferFrom(address from, address to, uint256 id, uint256 amount, bytes data)',
])

interface TokenTransfer<IsBuild> extends OnChainAs {
  to: string
  /** The token's contract, or the chain's `nativeTokenAddress`. */
  tokenId: string
  /**
   * In the token's smallest unit: `buildSendTokenTx` converts whole tokens before it calls.
   */
  rawAmount: WholeNumber
  $ctx?: RequestContext
  /**
   * When true, the caller gets the request back to work on: `buildSendTokenTx` reads the
   * transaction from its `params`.
   */
  isBuild?: IsBuild
}

/**
 * Sender, amount and recipient are all processed before `sendOrBuild` is reached, so an error in
 * one of them stops the transfer before any request is made.
 */
export async function sendToken<IsBuild extends boolean = false>(transfer: TokenTransfer<IsBuild>) {
  const {to, tokenId, $ctx, isBuild} = transfer
  const sender = checkedSender(transfer)
  const amount = toUint(transfer.rawAmount)
  // Also for the chain's own coin: the encoding refuses a recipient that is no address.
  const data = encodeFunctionData({abi: erc20Abi, functionName: 'transfer', args: [add0x(to), amount]})
  // The comparison is exact, so the id must be spelled as the chain's own entry spells it.
  const isNative = tokenId === sender.chain.nativeTokenAddress
  // A coin travels as `value` to the recipient: 1000 units give '0x3e8'. A token's transaction
  // goes to its contract with no value, and the recipient and amount stand only in `data`.
  const fields = isNative ? {to, value: numberToHex(amount)} : {to: tokenId, value: '0x0', data}
  return sendOrBuild(sender, {...fields, isSend: true}, $ctx, isBuild)
}

interface NftTransfer extends OnChainAs {
  to: string
  contractId: string
  abi: string
  tokenId: WholeNumber
  /** Counts only for ERC-1155. */
  amount?: WholeNumber
}

export async function transferNFT(transfer: NftTransfer, $ctx?: RequestContext): Promise<void> {
  const sender = checkedSender(transfer)
  // Must come before the encoding, which takes whatever is not 'ERC721' for ERC-1155.
  const abi = checkedNftAbi(transfer.abi)
  const functionName = 'safeTransferFrom'
  // Both standards begin with these three arguments; ERC-1155 adds an amount and empty extra data.
  // The tuple type lets viem check them against the signature.
  const args = [add0x(sender.account.address), add0x(transfer.to), toUint(transfer.tokenId)] as const
  const data =
    abi === 'ERC721'
      ? encodeFunctionData({abi: erc721Abi, functionName, args})
      : encodeFunctionData({abi: erc1155Abi, functionName, args: [...args, toUint(transfer.amount), '0x']})
  await sendOrBuild(sender, {to: transfer.contractId, data}, $ctx)
}
