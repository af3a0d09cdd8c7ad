const MOST_TOKENS = 5
const LEAST_USD = 10
const LEAST_SHARE = 0.1

interface HeldToken {
  symbol: string
  price: number
  amount: number
}

/** The tokens that make up much of the rows' value, the most valuable first. A symbol counts once across chains. */
export function getTop5Tokens<Token extends HeldToken>(rows: readonly Token[]): (Token & {usd_value: number})[] {
  const bySymbol = new Map<string, Token & {usd_value: number}>()
  let total = 0
  for (const row of rows) {
    const value = row.price * row.amount || 0
    const first = bySymbol.get(row.symbol) ?? {...row, usd_value: 0}
    bySymbol.set(row.symbol, {...first, usd_value: first.usd_value + value})
    total += value
  }
  return [...bySymbol.values()]
    .sort((a, b) => b.usd_value - a.usd_value)
    .slice(0, MOST_TOKENS)
    .filter(({usd_value}) => usd_value > LEAST_USD && usd_value > total * LEAST_SHARE)
}
