import type {StatusBarProps} from 'expo-status-bar'
import type {RootName} from '@/core/foundation/navigation/RootNames'
import {FocusAwareStatusBar} from './FocusAwareStatusBar'
import {useScreenAppStatusBarConf} from './useScreenAppStatusBarConf'

/** The system bars as one screen wants them. Phones let the app draw behind them, so only their content has a colour. */
export function ScreenSpecificStatusBar({screenName, ...props}: StatusBarProps & {screenName?: RootName}) {
  const {barStyle} = useScreenAppStatusBarConf(screenName).routeStatusbarConf
  return <FocusAwareStatusBar animated style={barStyle === 'light-content' ? 'light' : 'dark'} {...props} />
}
