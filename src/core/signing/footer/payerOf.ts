import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'

/** Whose money pays for gas: the sender's coins, a sponsor's or the prepaid gas account's. */
export type GasPayer = GasMethod | 'freeGas'

export interface PayerWish {
  /** Whom the person has chosen. */
  payer?: GasPayer | undefined
  /** For this very transaction. A choice for an earlier one of the same form counts only if that payer can pay. */
  isFirm: boolean
}

interface Offers {
  /** The sender's coins do not suffice. */
  isShort: boolean
  /** A sponsor offers to pay. */
  freeGas: boolean
  /** The gas account could pay. */
  gasAccount: boolean
  /** Without a sheet. There the gas account comes before free gas, which has to be claimed first. */
  isDirect: boolean
}

/** Who pays: whom the person has chosen, or else the sender, with the gas account for those who are short of coins. */
export function payerOf({payer, isFirm}: PayerWish, offers: Offers): GasPayer {
  const {isShort, freeGas, gasAccount, isDirect} = offers
  if (payer === 'freeGas' && freeGas) return payer
  if (payer && payer !== 'freeGas' && isFirm) return payer
  const isNeeded = isDirect ? isShort || (!payer && freeGas) : !payer && isShort && !freeGas
  return gasAccount && (isNeeded || payer === 'gasAccount') ? 'gasAccount' : 'native'
}
