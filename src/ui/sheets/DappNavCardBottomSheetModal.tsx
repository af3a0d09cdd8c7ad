/*
 * Shows a card in a sheet with a single snap point, worked out from the browser's bottom bar, the
 * top safe area and a padding that depends on the platform. The sheet has a fixed name, through
 * which a lock subscription dismisses it. The content sits in an AutoLockView, so touching it
 * restarts the auto-lock timer.
 */
import {type BottomSheetBackdropProps, useBottomSheetModal} from '@gorhom/bottom-sheet'
import {useEffect} from 'react'
import {subscribeAppLock} from '@/core/lock/apisLock'
import {osName} from '@/platform/os'
import {useSafeAndroidBottomSizes} from '../layout/useSafeAndroidBottomSizes'
import {useSafeSizes} from '../layout/useSafeSizes'
import {useThemeColors} from '../theme/useThemeColors'
import {AppBottomSheetModal, type AppBottomSheetModalProps} from './AppBottomSheetModal'
import {AutoLockView} from './AutoLockView'
import {RefreshAutoLockBottomSheetBackdrop} from './autoLock/RefreshAutoLockBottomSheetBackdrop'

/**
 * Used both as the sheet's name and in the dismiss call; if the two differed, locking would leave
 * the sheet open.
 */
const NAME = 'webviewNavRef'

interface DappNavCardBottomSheetModalProps extends AppBottomSheetModalProps {
  /** Height of the browser's bottom navigation. */
  bottomNavH: number
  /** Otherwise the sheet closes when the wallet locks. */
  keepAliveOnAppLocked?: boolean
}

/** Holds the navigation card of an opened dapp. */
export function DappNavCardBottomSheetModal({
  children,
  bottomNavH,
  keepAliveOnAppLocked = false,
  ...props
}: DappNavCardBottomSheetModalProps) {
  const {safeTop} = useSafeSizes()
  const paddingBottom = osName() === 'ios' ? 12 : 8
  // On iOS, a bar of 60 and a safeTop of 50 ask for 60 + 50 + 12 = 122. The sheet uses the height
  // and padding the hook returns, not these inputs.
  const {safeSizes} = useSafeAndroidBottomSizes({height: bottomNavH + safeTop + paddingBottom, paddingBottom})
  const {dismiss} = useBottomSheetModal()
  // What subscribeAppLock returns is the effect's cleanup, run on unmount and when
  // keepAliveOnAppLocked changes.
  useEffect(
    () => (keepAliveOnAppLocked ? undefined : subscribeAppLock(() => dismiss(NAME))),
    [keepAliveOnAppLocked, dismiss],
  )
  // The props after the spread are fixed: a caller cannot change the index, backdrop, name, snap
  // points or background.
  return (
    <AppBottomSheetModal
      {...props}
      index={0}
      backdropComponent={Backdrop}
      enableHandlePanningGesture
      enableContentPanningGesture
      name={NAME}
      snapPoints={[safeSizes.height]}
      backgroundStyle={{backgroundColor: useThemeColors()['neutral-bg-1']}}
    >
      <AutoLockView
        as="BottomSheetView"
        style={{flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: safeSizes.paddingBottom}}
      >
        {typeof children === 'function' ? null : children}
      </AutoLockView>
    </AppBottomSheetModal>
  )
}

function Backdrop(props: BottomSheetBackdropProps) {
  // The library counts a closed sheet as index -1, so the backdrop is there at the only snap
  // point, 0, and gone once the sheet has closed.
  return <RefreshAutoLockBottomSheetBackdrop {...props} appearsOnIndex={0} disappearsOnIndex={-1} />
}
