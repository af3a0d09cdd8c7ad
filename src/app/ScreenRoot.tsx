/*
 * Puts the navigation inside the providers for sheets and accounts, with toasts beside it. The
 * first screen does not wait for the later code: until that is there, SheetRoot gets no views and
 * no overlays are drawn.
 */
import {useBiometricsLost} from '@/features/auth/useBiometricsLost'
import {ScreenSceneAccountProvider} from '@/ui/accounts/ScreenSceneAccountProvider'
import {ScreensBehindSheets} from '@/ui/sheets/global/ScreensBehindSheets'
import {SheetRoot} from '@/ui/sheets/global/SheetRoot'
import {ToastHost} from '@/ui/toast/ToastHost'
import {usePrefetchedCode} from './laterCode'
import {AppNavigation} from './navigation/AppNavigation'
import {useStartsLocked} from './startsLocked'
import {useFilesErrorToast} from './useFilesErrorToast'
import {useNoLongerSupports} from './useNoLongerSupports'

/** The screens, with what each of them relies on. */
export function ScreenRoot() {
  useNoLongerSupports()
  useFilesErrorToast()
  useBiometricsLost()
  // It is also the navigation's key, so a change mounts the navigation and the overlays inside it
  // anew, and their state is lost.
  const startsLocked = useStartsLocked()
  const later = usePrefetchedCode()
  return (
    <SheetRoot views={later?.MODAL_VIEWS}>
      <ScreenSceneAccountProvider>
        <ScreensBehindSheets>
          {/* Drawn anew when another screen comes first than was expected. */}
          <AppNavigation key={String(startsLocked)} startsLocked={startsLocked}>
            {later && <later.Overlays />}
          </AppNavigation>
        </ScreensBehindSheets>
      </ScreenSceneAccountProvider>
      <ToastHost />
    </SheetRoot>
  )
}
