import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {findChainByServerID} from '@/core/foundation/chains/findChain'
import {L2_DEPOSIT_ADDRESS_MAP} from '@/core/history/gasAccountAddresses'

/** All amounts here are dollars. */
export const PRESET_AMOUNTS = [10, 100] as const
export const MAX_DEPOSIT = 500
const MAX_BALANCE = 1000

/** Why the gas account takes no deposit, if it does not. */
export function depositObstacle(balance: number, isRisk: boolean | undefined) {
  if (isRisk) return 'risk'
  return balance < MAX_BALANCE ? undefined : 'gasExceed'
}

/** The digits of a whole amount in what was typed. */
export function amountDigits(typed: string): string {
  const digits = typed.replace(/\D/g, '')
  return digits === '0' ? digits : digits.replace(/^0+/, '')
}

export function amountErrorOf(digits: string): 'zeroInvalidAmount' | 'invalidAmount' | undefined {
  if (digits === '0') return 'zeroInvalidAmount'
  return Number(digits) > MAX_DEPOSIT ? 'invalidAmount' : undefined
}

/** Nothing for a chain that takes no deposits. */
export function depositAddressOn(chainServerId: string): string | undefined {
  const chain = findChainByServerID(chainServerId)
  return (chain && L2_DEPOSIT_ADDRESS_MAP[chain.enum]) || undefined
}

/** One token counts as one dollar, whatever its price. */
export const covers = (token: TokenItem, amount: number) => (token.amount ?? 0) >= amount

/** The tokens to choose from, the largest holding first, split by whether they cover the amount. */
export function arrangeDepositTokens<Token extends TokenItem>(
  listed: readonly Token[],
  amount: number,
  search: string,
) {
  const tokens = listed.filter(({chain}) => depositAddressOn(chain)).sort((a, b) => (b.amount ?? 0) - (a.amount ?? 0))
  const keyword = search.trim().toLowerCase()
  const found = tokens.filter(({symbol, id}) => [symbol, id].some(text => text?.toLowerCase().includes(keyword)))
  return {
    sufficient: found.filter(token => covers(token, amount)),
    insufficient: found.filter(token => !covers(token, amount)),
    isAllInsufficient: tokens.length > 0 && !tokens.some(token => covers(token, amount)),
  }
}
