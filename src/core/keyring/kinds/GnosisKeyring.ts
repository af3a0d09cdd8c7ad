import {isSameAddress} from '@/core/foundation/format/address'
import type {SafeMessage} from '@/core/safe/client/SafeMessage'
import type {SafeTransaction} from '@/core/safe/client/SafeTransaction'
import {KEYRING_TYPE} from '../keyringTypes'
import {AddressListKeyring} from './AddressListKeyring'

/** Safe multisig accounts. */
export class GnosisKeyring extends AddressListKeyring {
  static readonly type = KEYRING_TYPE.GnosisKeyring
  readonly type = KEYRING_TYPE.GnosisKeyring
  /** Networks on which a Safe exists, as decimal chain ids, by its lower-case address. */
  networkIdsMap: Record<string, string[]> = {}
  /** What its owners are signing. It is not stored, and goes when the wallet locks. */
  currentTransaction: SafeTransaction | null = null
  currentSafeMessage: SafeMessage | null = null

  holds(address: string): boolean {
    return this.accounts.some(account => isSameAddress(account, address))
  }

  /** A vault that came from elsewhere may write the address in another letter case. */
  getNetworkIds(address: string): string[] | undefined {
    const {networkIdsMap} = this
    const stored = Object.keys(networkIdsMap).find(key => isSameAddress(key, address))
    return networkIdsMap[address.toLowerCase()] ?? (stored ? networkIdsMap[stored] : undefined)
  }

  setNetworkIds(address: string, networkIds: string[]) {
    this.networkIdsMap = {...this.networkIdsMap, [address.toLowerCase()]: networkIds}
  }

  override async serialize() {
    return {...(await super.serialize()), networkIdsMap: this.networkIdsMap}
  }

  override async deserialize(data: {accounts?: string[]; networkIdsMap?: Record<string, string[]>}) {
    await super.deserialize(data)
    this.networkIdsMap = data.networkIdsMap ?? {}
  }
}
