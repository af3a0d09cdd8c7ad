import {BigNumber} from 'bignumber.js'
import {erc20Abi, maxUint256} from 'viem'
import {decodeFunctionData, isHex, parseAbi} from 'viem/utils'
import {strip0x} from '@/core/foundation/format/address'

const TOKEN_ABI = [...erc20Abi, ...parseAbi(['function increaseAllowance(address spender, uint256 increment)'])]

const WORD_DIGITS = 64
/** "0x", the function's selector and the word of the spender. */
const AMOUNT_START = 2 + 8 + WORD_DIGITS

type TokenCall = ReturnType<typeof decodeFunctionData<typeof TOKEN_ABI>>

/** Nothing for data that is no call of a token. */
export function getTokenData(data: string): TokenCall | undefined {
  try {
    const hex = data.toLowerCase()
    return isHex(hex) ? decodeFunctionData({abi: TOKEN_ABI, data: hex}) : undefined
  } catch {
    return undefined
  }
}

/** The spender or the recipient, in lower case. */
export function getTokenAddressParam({args}: TokenCall): string | undefined {
  return args?.[0]?.toLowerCase()
}

/** An amount of tokens in their smallest unit. */
export function calcTokenValue(amount: BigNumber.Value, decimals = 0): BigNumber {
  return new BigNumber(amount).shiftedBy(decimals)
}

/** Whether the call itself is the approval. One that a batch wraps has its amount somewhere else. */
export function isApprovalCall(data: string): boolean {
  const name = getTokenData(data)?.functionName
  return name === 'approve' || name === 'increaseAllowance'
}

/** The call of an approval with another amount. Every other byte stays as it is. */
export function getCustomTxParamsData(
  data: string,
  {customPermissionAmount, decimals}: {customPermissionAmount: string; decimals?: number | undefined},
): string {
  const call = getTokenData(data)
  const spender = call && getTokenAddressParam(call)
  const head = data.slice(0, AMOUNT_START)
  const tail = data.slice(AMOUNT_START)
  if (!spender || !tail || !head.toLowerCase().endsWith(strip0x(spender))) throw new Error('Invalid data')
  if (tail.length !== WORD_DIGITS && call.functionName !== 'increaseAllowance') {
    throw new Error('Invalid token value; should be exactly 64 hex digits long (u256)')
  }
  return head + amountWord(calcTokenValue(customPermissionAmount, decimals)) + tail.slice(WORD_DIGITS)
}

function amountWord(amount: BigNumber): string {
  if (!amount.isInteger() || amount.lt(0)) throw new Error('Custom value is not a whole number of units')
  if (amount.gt(maxUint256.toString())) throw new Error('Custom value is larger than u256')
  return amount.toString(16).padStart(WORD_DIGITS, '0')
}
