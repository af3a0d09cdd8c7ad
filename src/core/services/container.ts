/**
 * Builds every service of the process, once and in this order: each step relies on those before it. Nothing is
 * awaited, and nothing else constructs a service.
 */
import {CustomRPCService} from '@/core/chains/CustomRPCService'
import {CustomTestnetService} from '@/core/chains/CustomTestnetService'
import {transactionCache} from '@/core/database/transactionCache'
import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import {initAnalytics} from '@/core/foundation/reports/analytics'
import {apisAppWin} from '@/core/foundation/sheets/globalSheets'
import {appStorage, normalizeKeyringState, saveKeyringState} from '@/core/foundation/storage/appStorage'
import {credentialStorage} from '@/core/foundation/storage/credentialStorage'
import {migrateServices} from '@/core/foundation/storage/migrations/serviceMigrations'
import {migrateAppStorage} from '@/core/foundation/storage/migrations/storeMigrations'
import {ContactBookService} from '@/core/keyring/ContactBookService'
import {Encryptor} from '@/core/keyring/encryptor'
import {KeyringService} from '@/core/keyring/KeyringService'
import {keyringClasses} from '@/core/keyring/keyringClasses'
import {onCreateKeyring} from '@/core/keyring/onCreateKeyring'
import {onSetAddressAlias} from '@/core/keyring/onSetAddressAlias'
import {BridgeService} from './BridgeService'
import {BrowserHistoryService} from './BrowserHistoryService'
import {BrowserService} from './BrowserService'
import {DappService} from './DappService'
import {FernoPointsService} from './FernoPointsService'
import {GasAccountService} from './GasAccountService'
import {HDKeyringService} from './HDKeyringService'
import {TransactionHistoryService} from './history/TransactionHistoryService'
import {TxReceipts} from './history/TxReceipts'
import {MetamaskModeService} from './MetamaskModeService'
import {NotificationService} from './NotificationService'
import {OfflineChainService} from './OfflineChainService'
import {PreferenceService} from './PreferenceService'
import {reportLostPreference} from './reportLostPreference'
import {makeRequestChain} from './requestChain'
import {SessionService} from './SessionService'
import {SwapService} from './SwapService'
import {SyncChainService} from './SyncChainService'
import {SecurityEngineService} from './securityEngine/SecurityEngineService'
import {syncPendingTxs} from './syncPendingTxs'
import {TransactionBroadcastWatcherService} from './TransactionBroadcastWatcherService'
import {TransactionWatcherService} from './TransactionWatcherService'
import {WhitelistService} from './WhitelistService'

/**
 * Another name for appStorage, which the migration and the preference reports below receive
 * directly, so they work on the same store as the services. Only fernoPointsService and
 * gasAccountService are given credentialStorage instead.
 */
const storageAdapter = appStorage

// The testnets that people added come first: whatever is stored about them is known from here on.
export const customRPCService = new CustomRPCService({storageAdapter, openapi})
export const customTestnetService = new CustomTestnetService({storageAdapter})
/**
 * Made from both chain services, so it has to follow them. TxReceipts below and
 * apisTransactionHistory are handed this same function.
 */
export const requestChain = makeRequestChain({customRPCService, customTestnetService})

// Has to come before normalizeKeyringState and before the services below are given the same store.
// Moved further down, it would run after they could have read the data in its old form.
migrateAppStorage(appStorage)
const {keyringData} = normalizeKeyringState()
// Called twice with the same store and keyring data, once on each side of the construction of
// preferenceService. The label tells the two calls apart, so a loss can be placed before or after
// that step.
reportLostPreference('before_preference', appStorage, keyringData)

export const contactService = new ContactBookService({storageAdapter})

/** For the password in the keychain and for cloud backups. The vault has one of its own. */
export const appEncryptor = new Encryptor()

/**
 * Takes contactService, which must therefore exist already. Its encryptor is a separate instance
 * that remembers keys; appEncryptor is built without that option, so the two must not be merged.
 */
export const keyringService = new KeyringService({
  encryptor: new Encryptor({remembersKeys: true}),
  keyringClasses,
  onSetAddressAlias,
  onCreateKeyring,
  contactService,
})
// When there is no stored keyring data, the service starts from an empty object.
keyringService.loadStore(keyringData ?? {})
// Subscribed only after loadStore was called, so what that call publishes is not written straight
// back. Later changes of the store go to saveKeyringState; without this line they would not reach
// it.
keyringService.store.subscribe(saveKeyringState)

export const dappService = new DappService({storageAdapter})
export const browserHistoryService = new BrowserHistoryService({storageAdapter})
/**
 * The next three steps form a chain: sessions need dappService, preferences need the keyring and
 * the sessions, and analytics needs the preferences. None of them can move above the one before
 * it.
 */
export const sessionService = new SessionService({dappService})
export const preferenceService = new PreferenceService({storageAdapter, keyringService, sessionService})
reportLostPreference('after_preference', appStorage, keyringData)
initAnalytics(preferenceService)

export const whitelistService = new WhitelistService({storageAdapter})

/**
 * One instance serves both the history and the watcher below, so both work through the same
 * receipts object. It is not exported: other modules cannot reach it through the container.
 */
const receipts = new TxReceipts({requestChain})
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
 * Comes last of the transaction services because it takes both the history and the watcher. It is
 * also the one service here that gets testOpenapi next to openapi.
 */
export const transactionBroadcastWatcherService = new TransactionBroadcastWatcherService({
  storageAdapter,
  transactionHistoryService,
  transactionWatcherService,
  openapi,
  testOpenapi,
})
/**
 * Depends on nothing but the store and openapi, so the transaction services around it do not fix
 * its place.
 */
export const securityEngineService = new SecurityEngineService({storageAdapter, openapi})
// Starts the watcher only after the history, the notifications and the broadcast watcher have been
// constructed. The sync on the next line works on the same history and watcher objects.
transactionWatcherService.roll()
syncPendingTxs(transactionHistoryService, transactionWatcherService)

/**
 * From here to syncChainService, each constructor takes a storage and in two cases openapi, and
 * none takes another service. Their order among themselves is therefore free.
 */
export const fernoPointsService = new FernoPointsService({storageAdapter: credentialStorage})
export const swapService = new SwapService({storageAdapter, openapi})
export const hdKeyringService = new HDKeyringService({storageAdapter})
export const bridgeService = new BridgeService({storageAdapter, openapi})
export const gasAccountService = new GasAccountService({storageAdapter: credentialStorage})
export const offlineChainService = new OfflineChainService({storageAdapter})
export const browserService = new BrowserService({storageAdapter})
export const metamaskModeService = new MetamaskModeService({storageAdapter})
export const syncChainService = new SyncChainService({storageAdapter})

// Unlike migrateAppStorage, which is given the raw store, this step is given finished services, so
// it can only run once all three exist. The keys name the service that each migration is meant
// for.
migrateServices({preference: preferenceService, contactBook: contactService, dapps: dappService})
