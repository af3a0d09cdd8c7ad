import {createElement, type ReactElement} from 'react'
import {RefreshControl} from 'react-native'
import type {PullToRefreshProps} from './PullToRefreshProps'

/** The `refreshControl` of a list. It springs back at once: the screen shows in its header that it is loading. */
export function PullToRefresh({onRefresh, offset, ...view}: PullToRefreshProps): ReactElement {
  return createElement(RefreshControl, {
    ...view,
    refreshing: false,
    progressViewOffset: offset,
    onRefresh: () => void onRefresh(),
  })
}
