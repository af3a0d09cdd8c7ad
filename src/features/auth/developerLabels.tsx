import {NEED_DEVSETTINGBLOCKS} from '@/core/foundation/config/buildFlags'
import {getTimeSpanByMs} from '@/core/foundation/format/time'
import {timeParts} from '@/core/lock/autoLock/autoLockTimes'
import {useLastUnlockTime} from '@/core/lock/hooks/autoLockState'
import {useToggleShowAutoLockCountdown} from '@/core/lock/hooks/floatingView'
import {Text} from '@/ui/components/Text'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {useAutoLockCountDown, useNow} from './autoLock/useAutoLockCountDown'

/** Label of the switch for the floating countdown; shows the countdown itself while that is off. */
export function AutoLockCountDownLabel() {
  const {showAutoLockCountdown} = useToggleShowAutoLockCountdown()
  const {countDownText, textColor} = useAutoLockCountDown()
  if (!NEED_DEVSETTINGBLOCKS) return null
  return (
    <Text>
      {showAutoLockCountdown ? 'Show' : 'Hide'} Floating View
      {!showAutoLockCountdown && countDownText && (
        <>
          {' '}
          | Countdown:<Text style={{color: textColor}}>{countDownText}</Text>
        </>
      )}
    </Text>
  )
}

export function LastUnlockTimeLabel() {
  const colors = useThemeColors()
  const {unlockTime} = useLastUnlockTime()
  const span = getTimeSpanByMs(Math.max(useNow(unlockTime) - unlockTime, 0))
  if (!NEED_DEVSETTINGBLOCKS) return null
  const color = colors[span.m < 5 ? 'green-default' : span.m < 8 ? 'orange-default' : 'red-default']
  return <Text style={{color}}>{timeParts(span).join(' ')}</Text>
}
