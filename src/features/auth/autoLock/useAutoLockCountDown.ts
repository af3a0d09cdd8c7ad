import {useEffect, useState} from 'react'
import {NEED_DEVSETTINGBLOCKS} from '@/core/foundation/config/buildFlags'
import {getTimeSpanByMs} from '@/core/foundation/format/time'
import {timeParts} from '@/core/lock/autoLock/autoLockTimes'
import {useAutoLockTime} from '@/core/lock/hooks/autoLockState'
import {useThemeColors} from '@/ui/theme/useThemeColors'

/** The present moment, read anew twice a second, and whenever `since` changes. */
export function useNow(since: number): number {
  const [now, setNow] = useState(Date.now)
  // biome-ignore lint/correctness/useExhaustiveDependencies: another time is counted from the moment it came
  useEffect(() => {
    const read = () => setNow(Date.now())
    read()
    if (!NEED_DEVSETTINGBLOCKS) return
    const timer = setInterval(read, 500)
    return () => clearInterval(timer)
  }, [since])
  return now
}

/** How long the wallet stays open. The text is empty when the time is up. */
export function useAutoLockCountDown() {
  const colors = useThemeColors()
  const {autoLockTime} = useAutoLockTime()
  const span = getTimeSpanByMs(Math.max(autoLockTime - useNow(autoLockTime), 0))
  const countDownText = timeParts(span).filter(Boolean).join(' ')
  const textColor = colors[countDownText ? 'green-default' : 'red-default']
  return {colors, textColor, autoLockTime, countDownText, countDownSecs: span.s}
}
