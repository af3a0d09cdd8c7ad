import {type ReactElement, useEffect, useEffectEvent, useRef} from 'react'
import {View} from 'react-native'
import {hearPulls} from './hearPulls'
import type {PullToRefreshProps} from './PullToRefreshProps'

/** A browser has no such control. The scroll view makes itself the child of this one. */
export function PagePull({onRefresh, style, children}: PullToRefreshProps): ReactElement {
  const box = useRef<View>(null)
  const onPulled = useEffectEvent(() => onRefresh())
  useEffect(() => {
    const list = box.current instanceof HTMLElement ? box.current.firstElementChild : null
    return list instanceof HTMLElement ? hearPulls(list, () => onPulled()) : undefined
  }, [])
  return (
    <View ref={box} style={style}>
      {children}
    </View>
  )
}
