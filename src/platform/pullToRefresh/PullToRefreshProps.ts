import type {ReactNode} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'

export interface PullToRefreshProps {
  onRefresh: () => unknown
  /** Height of what lies over the top of the list. A phone draws its sign of the pull below that. */
  offset?: number
  /** A scroll view sets these two itself. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}
