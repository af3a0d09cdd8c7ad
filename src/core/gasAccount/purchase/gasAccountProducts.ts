export interface GasAccountProduct {
  /** The same in both stores. */
  id: string
  /** Dollars. */
  price: number
}

/** The consumable products, cheapest first. Both stores must list them under these ids and at these prices. */
export const gasAccountProducts: readonly GasAccountProduct[] = [5, 10, 20, 50, 100].map(price => ({
  id: `gas_account_${price}`,
  price,
}))

const MOST_OFFERED = 3

/** The cheapest ones above the price. If none is, the dearest. */
export function productsAbove(minPrice: number): GasAccountProduct[] {
  const enough = gasAccountProducts.filter(({price}) => price > minPrice)
  return enough.length ? enough.slice(0, MOST_OFFERED) : gasAccountProducts.slice(-1)
}
