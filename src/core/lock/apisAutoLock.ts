import {preferenceService} from '@/core/services/container'
import {makeApisAutoLock} from './makeApisAutoLock'

export const apisAutoLock = makeApisAutoLock({preferenceService})
