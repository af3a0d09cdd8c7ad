import {appStorage} from '@/core/foundation/storage/appStorage'
import {keyringService, preferenceService, sessionService} from '@/core/services/container'
import {settings} from '@/platform/settings'
import {FailedUnlockLimit} from './FailedUnlockLimit'
import {makeApisLock} from './makeApisLock'

export const apisLock = makeApisLock({
  keyringService,
  preferenceService,
  sessionService,
  failedUnlockLimit: new FailedUnlockLimit(appStorage),
  builtInPassword: settings.FERNO_MOBILE_KR_PWD,
})
