import type {KeyringAccount} from '@/core/accounts/Account'
import {transactionHistoryService} from '@/core/container'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {toQuantity} from '@/core/gas/units'
import {toRawAmount} from '@/core/trade/tokenAmounts'
import {sendToken} from './apiToken'
import {type GasReserve, readRecipientGas, transferGasLimit} from './transferGas'

/** All that the transaction is built from, besides its sender. */
export interface TokenTransfer {
  chain: Chain
  to: string
  tokenId: string
  decimals: number
  /** Whole tokens, as typed. Digits beyond the token's decimals are dropped. */
  amount: string
  reserve?: GasReserve
  /** Of the transaction in a Safe's queue that this one replaces. */
  nonce?: number
}

/** A caller that knows the recipient before the amount may have asked already. */
export async function buildSendTokenTx(
  account: KeyringAccount,
  transfer: TokenTransfer,
  readRecipient = readRecipientGas,
): Promise<ApiTx> {
  const {chain, to, tokenId, decimals, amount, reserve, nonce} = transfer
  const rawAmount = toRawAmount(amount, decimals)
  const {params} = await sendToken({account, chainServerId: chain.serverId, to, tokenId, rawAmount, isBuild: true})
  const isCoin = tokenId === chain.nativeTokenAddress
  const parties = {account, chain, to}
  const gas = isCoin
    ? await transferGasLimit(parties, toQuantity(rawAmount), await readRecipient(parties), reserve)
    : undefined
  return {
    ...params[0],
    ...(gas !== undefined && {gas: toQuantity(gas)}),
    ...(reserve && {gasPrice: toQuantity(reserve.gasPrice)}),
    ...(nonce !== undefined && {nonce: toQuantity(nonce)}),
  }
}

export function recordSend({chain, to, amount}: TokenTransfer, sent: {from: string; token: TokenItem; hash: string}) {
  transactionHistoryService.addSendTxHistory({
    ...sent,
    to,
    amount: Number(amount),
    chainId: chain.id,
    address: sent.from,
    status: 'pending',
    createdAt: Date.now(),
  })
}
