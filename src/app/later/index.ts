import {configureReanimatedLogger, ReanimatedLogLevel} from 'react-native-reanimated'

// Among the services this would run the whole library before the first screen needs it.
configureReanimatedLogger({level: ReanimatedLogLevel.warn, strict: false})

export {headerParts} from './headerParts'
export {Overlays} from './Overlays'
export {screens} from './screens'
export {MODAL_VIEWS} from './sheets'
