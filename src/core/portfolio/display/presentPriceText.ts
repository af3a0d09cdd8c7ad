import {formatPrice} from '@/core/foundation/format/amounts'

/** 0 stands for a token that nobody prices. It need not be worthless. */
export function presentPriceText(price: number): string {
  return price ? `$${formatPrice(price)}` : '-'
}
