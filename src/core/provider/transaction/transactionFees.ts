import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {isStrictHexString} from '@/core/foundation/format/address'
import {t} from '@/i18n'

/** Lowest and highest gas price that may be sent, in gwei. Beyond it somebody has mistyped, or is being robbed. */
export const GASPRICE_RANGE: Readonly<Record<ChainEnum, readonly [number, number]>> = {
  ETH: [0, 20_000],
  BOBA: [0, 20_000],
  OP: [0, 20_000],
  BASE: [0, 20_000],
  ZORA: [0, 20_000],
  ERA: [0, 20_000],
  KAVA: [0, 20_000],
  ARBITRUM: [0, 20_000],
  AURORA: [0, 20_000],
  BSC: [0, 20_000],
  AVAX: [0, 40_000],
  POLYGON: [0, 100_000],
  FTM: [0, 100_000],
  HECO: [0, 100_000],
  CELO: [0, 100_000],
  OKT: [0, 50_000],
  MOVR: [0, 50_000],
  METIS: [0, 50_000],
  GNOSIS: [0, 500_000],
  CRO: [0, 500_000],
  BTT: [0, 20_000_000_000],
}

const WEI_PER_GWEI = 10 ** 9

/** Fails when the transaction pays less or more for gas than its chain allows. */
export function validateGasPriceRange({chainId, gasPrice, maxFeePerGas}: Partial<ApiTx>): true {
  const range = GASPRICE_RANGE[findChain({id: chainId ?? null})?.enum ?? '']
  if (!range) return true
  const [lowest, highest] = range
  const price = Number(gasPrice || maxFeePerGas) / WEI_PER_GWEI
  if (price < lowest) throw new Error(t('background.error.gasPriceTooLow'))
  if (price > highest) throw new Error(t('background.error.gasPriceTooHigh'))
  return true
}

export function is1559Tx({maxFeePerGas, maxPriorityFeePerGas}: Partial<ApiTx>): boolean {
  return isStrictHexString(maxFeePerGas) && isStrictHexString(maxPriorityFeePerGas)
}
