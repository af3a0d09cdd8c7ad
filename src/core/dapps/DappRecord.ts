import type {KeyringAccount} from '@/core/accounts/Account'
import type {DappInfo} from '@/core/foundation/api/records/dapps'
import type {ChainEnum} from '@/core/foundation/chains/Chain'

/** What the wallet knows about one site. Every field but the origin may be missing. */
export interface DappRecord {
  /** Also the key of the record. */
  origin: string
  name?: string
  icon?: string
  info?: DappInfo
  /** The site may see the account. */
  isConnected?: boolean
  chainId?: ChainEnum
  currentAccount?: KeyringAccount | null
  isFavorite?: boolean
  /** Milliseconds since the epoch; null once it is no favourite any more. */
  favoriteAt?: number | null
  /** The site has asked for a signature. */
  isSigned?: boolean
  /** When the remote API last told about the site, in milliseconds since the epoch. */
  infoUpdateAt?: number
}

/** The published lists and the remote API name sites without their scheme. */
export function dappIdOf(origin: string): string {
  return origin.replace(/^https?:\/\//, '')
}

/** The origin of a site that the remote API describes. Only a site without encryption has its scheme in its id. */
export function originOfDappId(id: string): string {
  return /^https?:\/\//.test(id) ? id : `https://${id}`
}
