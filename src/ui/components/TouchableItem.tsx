import {osName} from '@/platform/os'
import {TouchableView, type TouchableViewProps} from './TouchableView'

interface TouchableItemProps extends TouchableViewProps {
  /** Of Android's ripple. */
  pressColor?: string
  /** The ripple reaches beyond the item. */
  borderless?: boolean
}

/** Answers a press as the system's own controls do: with a ripple on Android, by fading on iOS. */
export function TouchableItem({pressColor = 'rgba(255, 255, 255, .4)', borderless, ...props}: TouchableItemProps) {
  if (osName() === 'ios') return <TouchableView {...props} />
  return <TouchableView {...props} pressOpacity={1} android_ripple={{color: pressColor, borderless}} />
}
