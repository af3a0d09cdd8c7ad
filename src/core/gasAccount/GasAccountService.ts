import type {KeyringAccount} from '@/core/accounts/Account'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'

interface GasAccountStore {
  /** The signature of the login, or the access token that a push returned. */
  sig?: string | undefined
  /** The address that is logged in. */
  accountId?: string | undefined
  account?: KeyringAccount | undefined
  lastDepositAccount?: KeyringAccount | undefined
}

/** Login of the gas account. Its storage must be encrypted. */
export class GasAccountService {
  readonly store: GasAccountStore

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    this.store = createPersistStore<GasAccountStore>(
      {name: APP_STORE_NAMES.gasAccount, template: {}},
      {storage: storageAdapter},
    )
  }

  getGasAccountData(): GasAccountStore
  getGasAccountData<K extends keyof GasAccountStore>(key: K): GasAccountStore[K]
  getGasAccountData(key?: keyof GasAccountStore) {
    return key ? this.store[key] : {...this.store}
  }

  getGasAccountSig(): Pick<GasAccountStore, 'sig' | 'accountId'> {
    const {sig, accountId} = this.store
    return {sig, accountId}
  }

  /** Logs in with both, out with either missing. */
  setGasAccountSig(sig?: string, account?: KeyringAccount) {
    const login = sig && account ? {sig, accountId: account.address, account: {...account}} : LOGGED_OUT
    Object.assign(this.store, login)
  }

  getLastDepositAccount() {
    return this.store.lastDepositAccount
  }

  setLastDepositAccount(account?: KeyringAccount) {
    this.store.lastDepositAccount = account
  }
}

const LOGGED_OUT = {sig: undefined, accountId: undefined, account: undefined}
