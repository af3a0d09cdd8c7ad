import {EventEmitter} from 'eventemitter3'
import type {KeyringAccount} from '@/core/accounts/Account'
import type {DepositReport} from '@/core/foundation/api/records/gasAccount'
import {extra, record, text, usableEntries} from '@/core/foundation/api/shapes/Shape'
import {isSameAddress} from '@/core/foundation/format/address'
import {APP_STORE_NAMES} from '@/core/foundation/storage/appStoreNames'
import {createPersistStore} from '@/core/foundation/storage/createPersistStore'
import type {StorageAdapter} from '@/core/foundation/storage/StorageAdapter'
import {storedAccount} from '@/core/foundation/storage/storedAccount'

/** A purchase in the phone's store that the service has not credited. */
interface UncreditedPurchase {
  id: string
  accountId: string
  /** Dollars. */
  amount: number
}

interface GasAccountStore {
  /** The signature of the login, or the access token that a push returned. */
  sig?: string | undefined
  /** The address that is logged in. */
  accountId?: string | undefined
  account?: KeyringAccount | undefined
  lastDepositAccount?: KeyringAccount | undefined
  /** Pushed, but not yet taken by the service. They outlast a logout. */
  unreportedDeposits?: DepositReport[]
  uncreditedPurchases?: UncreditedPurchase[] | undefined
  /** By product, the gas account that it was last bought for: the store does not say. */
  buyers?: Record<string, string>
}

const shape = record<GasAccountStore>({
  account: storedAccount,
  lastDepositAccount: storedAccount,
  unreportedDeposits: extra(usableEntries(record<DepositReport>({account_id: text}))),
  uncreditedPurchases: extra(usableEntries(record<UncreditedPurchase>({id: text}))),
  buyers: extra(usableEntries(text)),
})

/**
 * Login of the gas account, and what is paid but not yet credited. Its storage must be encrypted. "uncredited" is
 * emitted whenever such a payment comes or goes.
 */
export class GasAccountService extends EventEmitter<'uncredited'> {
  readonly store: GasAccountStore

  constructor({storageAdapter}: {storageAdapter: StorageAdapter}) {
    super()
    this.store = createPersistStore<GasAccountStore>(
      {name: APP_STORE_NAMES.gasAccount, template: {}, shape},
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

  getUnreportedDeposits(accountId: string): DepositReport[] {
    return this.#unreported.filter(({account_id}) => isSameAddress(account_id, accountId))
  }

  /** A push whose answer was lost may be noted twice. */
  addUnreportedDeposit(report: DepositReport) {
    this.store.unreportedDeposits = [...this.#unreported.filter(({tx_id}) => tx_id !== report.tx_id), report]
    this.emit('uncredited')
  }

  removeUnreportedDeposit({tx_id}: Pick<DepositReport, 'tx_id'>) {
    this.store.unreportedDeposits = this.#unreported.filter(report => report.tx_id !== tx_id)
    this.emit('uncredited')
  }

  setBuyer(productId: string, accountId: string) {
    this.store.buyers = {...this.store.buyers, [productId]: accountId}
  }

  addUncreditedPurchase(purchase: UncreditedPurchase) {
    const others = this.store.uncreditedPurchases?.filter(({id}) => id !== purchase.id) ?? []
    this.store.uncreditedPurchases = [...others, purchase]
    this.emit('uncredited')
  }

  removeUncreditedPurchase(id: string) {
    this.store.uncreditedPurchases = this.store.uncreditedPurchases?.filter(purchase => purchase.id !== id)
    this.emit('uncredited')
  }

  get #unreported() {
    return this.store.unreportedDeposits ?? []
  }
}

const LOGGED_OUT = {sig: undefined, accountId: undefined, account: undefined}
