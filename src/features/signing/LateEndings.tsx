import {useAtom} from 'jotai'
import {StyleSheet} from 'react-native'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import {isUnlocked} from '@/core/lock/apisLock'
import {useAppUnlocked} from '@/core/lock/hooks/appLockState'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {ApprovalPopupContainer} from './wait/ApprovalPopupContainer'

/** Tells, one after the other, what has ended badly since the person left its screen. Mounted once at the root. */
export function LateEndings() {
  const [[ending], setEndings] = useAtom(lateEndingsAtom)
  const {isAppUnlocked} = useAppUnlocked()
  if (!ending || !isAppUnlocked) return null

  // The lock takes the sheet away too, and then nobody has read it.
  const close = () => isUnlocked() && setEndings(endings => endings.filter(({id}) => id !== ending.id))
  return (
    <ControlledSheet key={ending.id} visible onClose={close} contentStyle={styles.content}>
      <ApprovalPopupContainer
        isMini
        status={ending.unconfirmed ? 'UNCONFIRMED' : 'FAILED'}
        content={ending.title}
        description={ending.text}
        retryUpdateType={false}
        onRetry={close}
        onCancel={close}
      />
    </ControlledSheet>
  )
}

const styles = StyleSheet.create({content: {paddingTop: 12, paddingHorizontal: 20}})
