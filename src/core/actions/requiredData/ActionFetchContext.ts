import type {OpenApiService} from '@/core/foundation/api/OpenApiService'
import type {ContractCall} from '@/core/foundation/api/records/actions'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ChainId, ChainServerId} from '@/core/foundation/chains/Chain'
import type {TransactionGroup} from '@/core/history/sent/TransactionGroup'
import type {Exchange} from '../ActionRequireData'
import type {ParsedActionData} from '../ParsedActionData'

/** What the wallet knows without asking anybody. */
export interface WalletProvider {
  /** The type of the keyring that holds the key of the address. */
  hasPrivateKeyInWallet(address: string): Promise<string | false>
  hasAddress(address: string): Promise<boolean>
  /** In lower case. */
  getWhitelist(): readonly string[]
  isWhitelistEnabled(): boolean
  getPendingTxsByNonce(address: string, chainId: ChainId, nonce: number): TransactionGroup[]
  /** Names of Ferno's own addresses, by address in lower case. */
  ALIAS_ADDRESS: Readonly<Record<string, string>>
}

export type ApiProvider = Pick<
  OpenApiService,
  | 'addrDesc'
  | 'addrUsedChainList'
  | 'checkSpoofing'
  | 'depositCexSupport'
  | 'getContractCredit'
  | 'getToken'
  | 'getTokenNFTTrustValue'
  | 'hasInteraction'
  | 'hasTransfer'
  | 'isTokenContract'
  | 'tokenApproveTrustValue'
>

export interface ActionFetchContext {
  type: 'transaction' | 'typed_data'
  actionData: ParsedActionData
  chainId: ChainServerId
  sender: string
  walletProvider: WalletProvider
  apiProvider: ApiProvider
  /** The exchange whose deposit address the person said the receiver of a send to be. */
  cex?: Exchange
  tx?: ApiTx
  contractCall?: ContractCall | null
}
