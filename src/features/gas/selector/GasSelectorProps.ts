import type {KeyringAccount} from '@/core/accounts/Account'
import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import type {ApiError, ApiTx, GasLevel} from '@/core/foundation/api/records/transactions'
import type {Chain, ChainId} from '@/core/foundation/chains/Chain'
import type {GasExplainResult} from '@/core/gas/explainGas'
import type {GasChange} from '@/core/gas/fees'
import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'
import type {SecurityEngineResult} from '@/core/securityEngine/SecurityRule'

export interface GasSelectorProps {
  isReady: boolean
  /** No gas is needed, as for a Safe. */
  disabled?: boolean
  chainId: ChainId
  tx: ApiTx | undefined
  account: KeyringAccount
  gasList: readonly GasLevel[]
  selectedGas: GasChange | undefined
  onChange: (gas: GasChange) => void
  /** Locks the level and who pays. */
  isDisabledGasPopup?: boolean
  is1559: boolean
  isHardware?: boolean

  /** How the gas estimate went. */
  gas: {success?: boolean; error?: ApiError | null}
  /** Of the pre-execution. Only "v2" has errors that are worth showing. */
  version?: string
  /** What the transaction costs at a price in wei. */
  gasCalcMethod: (price: number) => Pick<GasExplainResult, 'gasCostAmount' | 'gasCostUsd'>
  /** Wei. */
  nativeTokenBalance: string
  gasPriceMedian?: number | null
  engineResults?: readonly SecurityEngineResult[]

  /** Absent where the gas account is not on offer. */
  gasMethod?: GasMethod
  gasAccountCost?: GasAccountCheck
  /** The gas account's cost is still being asked for. */
  isGasCostLoading?: boolean
  onChangeGasMethod?: (method: GasMethod) => void
}

/** Once the transaction is prepared. */
export interface ReadyGasSelectorProps extends GasSelectorProps {
  chain: Chain
  tx: ApiTx
  selectedGas: GasChange
}
