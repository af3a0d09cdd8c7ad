/**
 * Builds every service of the process, once and in this order: each step relies on those before it. Nothing is
 * awaited, and nothing else constructs a service.
 */

import {ContactBookService} from '@/core/accounts/contacts/ContactBookService'
import {FernoPointsService} from '@/core/accounts/FernoPointsService'
import {followKeyrings} from '@/core/accounts/followKeyrings'
import {BrowserHistoryService} from '@/core/browser/BrowserHistoryService'
import {BrowserService} from '@/core/browser/BrowserService'
import {CustomRPCService} from '@/core/chains/CustomRPCService'
import {CustomTestnetService} from '@/core/chains/CustomTestnetService'
import {OfflineChainService} from '@/core/chains/OfflineChainService'
import {makeRequestChain} from '@/core/chains/requestChain'
import {SyncChainService} from '@/core/chains/SyncChainService'
import {DappService} from '@/core/dapps/DappService'
import {MetamaskModeService} from '@/core/dapps/MetamaskModeService'
import {SessionService} from '@/core/dapps/SessionService'
import {transactionCache} from '@/core/database/transactionCache'
import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import {initAnalytics} from '@/core/foundation/reports/analytics'
import {apisAppWin} from '@/core/foundation/sheets/globalSheets'
import {appStorage, normalizeKeyringState, saveKeyringState} from '@/core/foundation/storage/appStorage'
import {credentialStorage} from '@/core/foundation/storage/credentialStorage'
import {migrateServices} from '@/core/foundation/storage/migrations/serviceMigrations'
import {migrateAppStorage} from '@/core/foundation/storage/migrations/storeMigrations'
import {endLoginWithItsKey} from '@/core/gasAccount/endLoginWithItsKey'
import {GasAccountService} from '@/core/gasAccount/GasAccountService'
import {TransactionHistoryService} from '@/core/history/sent/TransactionHistoryService'
import {TxReceipts} from '@/core/history/sent/TxReceipts'
import {syncPendingTxs} from '@/core/history/watchers/syncPendingTxs'
import {TransactionBroadcastWatcherService} from '@/core/history/watchers/TransactionBroadcastWatcherService'
import {TransactionWatcherService} from '@/core/history/watchers/TransactionWatcherService'
import {KeyringService} from '@/core/keyring/KeyringService'
import {onCreateKeyring} from '@/core/keyring/kinds/onCreateKeyring'
import {onSetAddressAlias} from '@/core/keyring/onSetAddressAlias'
import {HDKeyringService} from '@/core/keyring/seed/HDKeyringService'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import {keyringClasses} from '@/core/keyringClasses'
import {PreferenceService} from '@/core/preferences/PreferenceService'
import {reportLostPreference} from '@/core/preferences/reportLostPreference'
import {NotificationService} from '@/core/provider/approval/NotificationService'
import {WhitelistService} from '@/core/recipients/WhitelistService'
import {SecurityEngineService} from '@/core/securityEngine/SecurityEngineService'
import {BridgeService} from '@/core/trade/BridgeService'
import {SwapService} from '@/core/trade/SwapService'

/**
 * Has the name of the option that the services expect. Two services further down take
 * `credentialStorage` under that same option instead.
 */
const storageAdapter = appStorage

// The testnets that people added come first: whatever is stored about them is known from here on.
export const customRPCService = new CustomRPCService({storageAdapter, openapi})
export const customTestnetService = new CustomTestnetService({storageAdapter})
/**
 * Needs both chain services above, and is itself needed by `TxReceipts` below.
 */
export const requestChain = makeRequestChain({customRPCService, customTestnetService})

// Has to precede the reading of the keyring data and the services below that are constructed with
// this storage. Only the two chain services above exist before it.
migrateAppStorage(appStorage)
/**
 * Read once and used three times: to load the keyring store, and for the reports before and after
 * the preferences are built.
 */
const {keyringData} = normalizeKeyringState()
// This call and its twin further down enclose the building of the preference service, so the label
// in a report tells on which side of it the preferences were found empty beside a filled vault.
reportLostPreference('before_preference', appStorage, keyringData)

/**
 * Comes before the keyring service, which takes it as an option.
 */
export const contactService = new ContactBookService({storageAdapter})

/** For the password in the keychain and for cloud backups. The vault has one of its own. */
export const appEncryptor = new Encryptor()

/**
 * `remembersKeys` is set on this encryptor alone, so it does not apply to `appEncryptor`.
 */
export const keyringService = new KeyringService({
  encryptor: new Encryptor({remembersKeys: true}),
  keyringClasses,
  onSetAddressAlias,
  onCreateKeyring,
  contactService,
})
// Loading comes before the subscription, so `saveKeyringState` hears of later changes and not of
// the load itself. Without stored data the store starts from an empty object.
keyringService.loadStore(keyringData ?? {})
// Carries changes of the vault to storage: an update of `booted` in the store is found in
// `keyringStorage` afterwards.
keyringService.store.subscribe(saveKeyringState)

/**
 * Sessions need the dapps, and preferences need both the sessions and the keyrings, which fixes
 * the order of these lines.
 */
export const dappService = new DappService({storageAdapter})
export const browserHistoryService = new BrowserHistoryService({storageAdapter})
export const sessionService = new SessionService({dappService})
export const preferenceService = new PreferenceService({storageAdapter, keyringService, sessionService})
// The preference service takes the keyring service in its constructor, so the keyring service
// cannot take it in return. The opposite direction is therefore connected here, once both exist.
followKeyrings({keyringService, preferenceService, dappService})
reportLostPreference('after_preference', appStorage, keyringData)
initAnalytics(preferenceService)

export const whitelistService = new WhitelistService({storageAdapter})

/**
 * One instance serves both the history and the watcher below.
 */
export const receipts = new TxReceipts({requestChain})
export const transactionHistoryService = new TransactionHistoryService({
  storageAdapter,
  preferenceService,
  openapi,
  receipts,
  cache: transactionCache,
})
export const notificationService = new NotificationService({
  preferenceService,
  transactionHistoryService,
  sheets: apisAppWin,
})
export const transactionWatcherService = new TransactionWatcherService({
  storageAdapter,
  transactionHistoryService,
  receipts,
})
/**
 * Takes the watcher above as an option, so the two cannot change places.
 */
export const transactionBroadcastWatcherService = new TransactionBroadcastWatcherService({
  storageAdapter,
  transactionHistoryService,
  transactionWatcherService,
  openapi,
  testOpenapi,
})
export const securityEngineService = new SecurityEngineService({storageAdapter, openapi})
transactionWatcherService.roll()
// Adds pending transactions of the history to the watcher. One on the added testnet 5 gets the key
// `0xalice_26_CUSTOM_5`, while an entry that is already watched keeps its hash.
syncPendingTxs(transactionHistoryService, transactionWatcherService)

export const fernoPointsService = new FernoPointsService({storageAdapter: credentialStorage})
export const swapService = new SwapService({storageAdapter, openapi})
export const hdKeyringService = new HDKeyringService({storageAdapter})
export const bridgeService = new BridgeService({storageAdapter, openapi})
/**
 * Must exist before the next line, which ties it to the keyring service.
 */
export const gasAccountService = new GasAccountService({storageAdapter: credentialStorage})
endLoginWithItsKey(keyringService, gasAccountService)
/**
 * `useOfflineChain` asks this service for the closed notices as soon as its module is evaluated,
 * not at the first render, so the service must be built by then.
 */
export const offlineChainService = new OfflineChainService({storageAdapter})
export const browserService = new BrowserService({storageAdapter})
export const metamaskModeService = new MetamaskModeService({storageAdapter})
export const syncChainService = new SyncChainService({storageAdapter})

// Works on finished services, unlike `migrateAppStorage`, which gets the bare storage, and so it
// stands at the end. The keys name the services in the record of migrations: `dapps` has its date
// there after a run.
migrateServices({preference: preferenceService, contactBook: contactService, dapps: dappService})
