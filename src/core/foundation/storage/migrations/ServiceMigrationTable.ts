import type {MigrationConditions} from './migrationConditions'
import type {DateKey} from './runMigrations'

/** What the service container hands over: its services by the name of their store. Migrations use these parts. */
export interface MigratedServices {
  preference: {
    store: TokenLists & {tokenManageSettingMap: Record<string, TokenLists>}
    getFallbackAccount(): Owner | null
  }
  contactBook: {
    listAlias(): {address: string; alias: string}[]
    updateAlias(alias: {address: string; name: string}): void
  }
  dapps: {getConnectedDapps(): ConnectedDapp[]; patchDapps(patches: Record<string, {currentAccount: Owner}>): void}
}

export interface Owner {
  address: string
  type: string
  brandName: string
}

export interface ConnectedDapp {
  origin: string
  currentAccount?: Owner | null
}

export interface TokenKey {
  chainId: string
  tokenId: string
}

export interface DefiOrTokenKey {
  chainid: string
  id: string
  type: string
}

/** How tokens and positions are shown and counted. */
export interface TokenLists {
  pinedQueue?: TokenKey[]
  foldTokens?: TokenKey[]
  unfoldTokens?: TokenKey[]
  includeDefiAndTokens?: DefiOrTokenKey[]
  excludeDefiAndTokens?: DefiOrTokenKey[]
}

export interface ServiceMigrationContext<S> {
  service: S
  services: MigratedServices
  loggerPrefix: string
  /** Wraps every removal of old data, so that it can be found. */
  _trimLegacyData<T>(remove: () => T): T
}

type Hook<S> = (context: ServiceMigrationContext<S>) => void

/** Works through the services, after all of them exist. A bare function has no condition. */
export type ServiceMigrationTable<S> = Record<
  DateKey,
  | Hook<S>
  | {
      shouldMigration?: boolean | ((conditions: MigrationConditions & {service: S}) => boolean)
      migrate: Hook<S>
      afterMigrate?: Hook<S>
      migrateFailed?: Hook<S>
    }
>

export function makeServiceMigration<S>(table: ServiceMigrationTable<S>): ServiceMigrationTable<S> {
  return table
}
