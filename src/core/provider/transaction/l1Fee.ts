import type {Hex} from 'viem'
import {encodeFunctionData, numberToHex, parseAbi, toRlp} from 'viem/utils'
import type {KeyringAccount} from '@/core/accounts/Account'
import {customRPCService, preferenceService} from '@/core/container'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import {OP_STACK_ENUMS} from '@/core/foundation/config/gasConstants'
import {add0x} from '@/core/foundation/format/address'
import {t} from '@/i18n'

type MaybeAccount = KeyringAccount | null | undefined

const ORACLE = parseAbi(['function getL1Fee(bytes _data) view returns (uint256)'])
const OP_STACK_ORACLE = '0x420000000000000000000000000000000000000F'
const SCROLL_ORACLE = '0x5300000000000000000000000000000000000002'

/** What a rollup charges for writing the transaction to Ethereum, in wei as 0x-hex. */
export async function fetchEstimatedL1Fee(
  {txParams, account}: {txParams: ApiTx; account?: MaybeAccount},
  chainEnum: ChainEnum = 'OP',
): Promise<string> {
  if (OP_STACK_ENUMS.includes(chainEnum)) return opStackL1FeeEstimate(txParams, chainEnum, account)
  return chainEnum === 'SCRL' ? scrollL1FeeEstimate(txParams, account) : '0x0'
}

export function opStackL1FeeEstimate(txParams: ApiTx, chainEnum: ChainEnum, account?: MaybeAccount): Promise<string> {
  return askOracle(chainEnum, OP_STACK_ORACLE, txParams, account, [])
}

export function scrollL1FeeEstimate(txParams: ApiTx, account?: MaybeAccount): Promise<string> {
  return askOracle('SCRL', SCROLL_ORACLE, txParams, account, ['latest'])
}

async function askOracle(chainEnum: ChainEnum, to: string, txParams: ApiTx, account: MaybeAccount, blockTag: string[]) {
  const chain = findChainByEnum(chainEnum)
  if (!chain) throw new Error(t('background.error.invalidChainId'))
  const transaction = toRlp(buildUnserializedTransaction({txParams}))
  const data = encodeFunctionData({abi: ORACLE, functionName: 'getL1Fee', args: [transaction]})
  const from = (account ?? preferenceService.getFallbackAccount())?.address
  return customRPCService.defaultEthRPC<string>({
    chainServerId: chain.serverId,
    method: 'eth_call',
    params: [{from, to, data}, ...blockTag],
  })
}

/** The fields of the transaction in their order, those of the signature still empty. */
export function buildUnserializedTransaction({txParams}: {txParams: ApiTx}): Hex[] {
  const {nonce, gasPrice, gas, to, value, data} = txParams
  return [bytes(nonce), bytes(gasPrice), bytes(gas), add0x(to ?? ''), bytes(value), add0x(data ?? ''), '0x', '0x', '0x']
}

/** Zero has no bytes. */
function bytes(quantity: string | undefined): Hex {
  const number = quantity && quantity !== '0x' ? BigInt(quantity) : 0n
  return number ? numberToHex(number) : '0x'
}
