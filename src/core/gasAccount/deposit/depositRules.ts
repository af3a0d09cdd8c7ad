import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {L2_DEPOSIT_ADDRESS_MAP} from '@/core/foundation/config/gasAccountAddresses'
import {formatSpeicalAmount} from '@/core/foundation/format/amounts'
import {partition} from '@/core/foundation/lists'

/** All amounts here are dollars. */
export const PRESET_AMOUNTS = [10, 100] as const
export const MAX_DEPOSIT = 500
const MAX_BALANCE = 1000

/** Why the gas account takes no deposit, if it does not. */
export function depositObstacle(balance: number, isRisk: boolean | undefined) {
  if (isRisk) return 'risk'
  return balance < MAX_BALANCE ? undefined : 'gasExceed'
}

/** What was typed, without the dollar sign and leading zeros. */
export function typedAmount(typed: string): string {
  const text = formatSpeicalAmount(typed.replaceAll('$', ''))
  return text === '0' ? text : text.replace(/^0+/, '')
}

export function amountErrorOf(text: string): 'zeroInvalidAmount' | 'wholeAmount' | 'invalidAmount' | undefined {
  if (text === '0') return 'zeroInvalidAmount'
  // A point or comma that was passed over would make $7.5 into $75.
  if (/\D/.test(text)) return 'wholeAmount'
  return Number(text) > MAX_DEPOSIT ? 'invalidAmount' : undefined
}

/** Nothing for a chain that takes no deposits. */
export function depositAddressOn(chainServerId: string): string | undefined {
  const chain = findChainByServerID(chainServerId)
  return (chain && L2_DEPOSIT_ADDRESS_MAP[chain.enum]) || undefined
}

/** How far a dollar token may be from its dollar. */
const MOST_DRIFT = 0.05

/** A deposit sends one token for each dollar, so nothing else may go. */
export const isDollarToken = ({price}: TokenItem) => Math.abs(price - 1) <= MOST_DRIFT

export const covers = (token: TokenItem, amount: number) => isDollarToken(token) && (token.amount ?? 0) >= amount

/** The dollar tokens, the largest holding first, split by whether they cover the amount. The others cannot be chosen. */
export function arrangeDepositTokens<Token extends TokenItem>(
  listed: readonly Token[],
  amount: number,
  search: string,
) {
  const tokens = listed.filter(({chain}) => depositAddressOn(chain)).sort((a, b) => (b.amount ?? 0) - (a.amount ?? 0))
  const keyword = search.trim().toLowerCase()
  const found = tokens.filter(({symbol, id}) => [symbol, id].some(text => text?.toLowerCase().includes(keyword)))
  const [dollars, others] = partition(found, isDollarToken)
  return {
    sufficient: dollars.filter(token => covers(token, amount)),
    insufficient: dollars.filter(token => !covers(token, amount)),
    others,
    isAllInsufficient: tokens.length > 0 && !tokens.some(token => covers(token, amount)),
  }
}
