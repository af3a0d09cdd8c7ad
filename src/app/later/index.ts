import {configureReanimatedLogger, ReanimatedLogLevel} from 'react-native-reanimated'
import {startSendingAgain} from '@/core/history/watchers/sendAgain'

// Among the services this would run the whole library before the first screen needs it.
configureReanimatedLogger({level: ReanimatedLogLevel.warn, strict: false})
// Nor does the first screen need what signs and sends.
startSendingAgain()

export {headerParts} from './headerParts'
export {Overlays} from './Overlays'
export {screens} from './screens'
export {MODAL_VIEWS} from './sheets'
