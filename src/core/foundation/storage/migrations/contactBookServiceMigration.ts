/*
 * Renames contacts whose alias is merely their shortened address, through the service's own
 * methods, once the app version is at least 0.6.8.
 */
import {ellipsisAddress} from '../../format/address'
import {type MigratedServices, makeServiceMigration} from './ServiceMigrationTable'

export const contactBookServiceMigration = makeServiceMigration<MigratedServices['contactBook']>({
  /** Names that are only a shortened address get its present short form. */
  '2025-04-09T00:00:00Z': {
    shouldMigration: ({appVersion, semverModule}) => semverModule.gte(appVersion, '0.6.8'),
    migrate({service}) {
      for (const {address, alias} of service.listAlias()) {
        // Case is ignored in the comparison. Any other alias is taken for a chosen name and stays.
        if (ellipsisAddress(address, 4).toLowerCase() !== alias.toLowerCase()) continue
        service.updateAlias({address, name: ellipsisAddress(address)})
      }
    },
  },
})
