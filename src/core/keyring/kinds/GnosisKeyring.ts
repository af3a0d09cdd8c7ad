import {KEYRING_TYPE} from '../keyringTypes'
import {AddressListKeyring} from './AddressListKeyring'

/** Safe multisig accounts. */
export class GnosisKeyring extends AddressListKeyring {
  static readonly type = KEYRING_TYPE.GnosisKeyring
  readonly type = KEYRING_TYPE.GnosisKeyring
  /** Networks on which a Safe exists, as decimal chain ids, by its lower-case address. */
  networkIdsMap: Record<string, string[]> = {}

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
