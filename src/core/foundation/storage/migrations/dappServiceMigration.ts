import {reportError} from '@/platform/crashReports'
import {safeParseJSON} from '../../format/safeParse'
import {appStorage} from '../appStorage'
import {type MigratedServices, makeServiceMigration, type Owner} from './ServiceMigrationTable'

const SCENE_ACCOUNTS = '@SceneAccounts'
const DAPP_SCENE = '@ActiveDappWebViewModal'

export const dappServiceMigration = makeServiceMigration<MigratedServices['dapps']>({
  /** Each connected dapp gets an account of its own. */
  '2025-04-29T00:00:00Z': {
    shouldMigration: ({appVersion, semverModule}) => semverModule.gte(appVersion, '0.6.12'),
    migrate({service, services}) {
      try {
        const currentAccount = accountOfDapps() ?? services.preference.getFallbackAccount()
        if (!currentAccount) return
        const withoutAccount = service.getConnectedDapps().filter(dapp => !dapp.currentAccount)
        service.patchDapps(Object.fromEntries(withoutAccount.map(({origin}) => [origin, {currentAccount}])))
      } catch (error) {
        // Dapps without an account ask for one. Trying again at the next start would not help.
        reportError(error)
      }
    },
  },
})

/** The account that all dapps shared. The entry is an atom's: JSON text inside JSON. */
function accountOfDapps(): Owner | null | undefined {
  const scenes = safeParseJSON<Record<string, {currentAccount?: Owner | null}>>(appStorage.getItem(SCENE_ACCOUNTS))
  return scenes?.[DAPP_SCENE]?.currentAccount
}
