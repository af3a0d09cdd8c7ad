import {preferenceService} from '@/core/container'
import {makeApisAutoLock} from './autoLock/makeApisAutoLock'

export const apisAutoLock = makeApisAutoLock({preferenceService})
