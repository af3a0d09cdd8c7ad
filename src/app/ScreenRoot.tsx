import {ScreenSceneAccountProvider} from '@/ui/accounts/ScreenSceneAccountProvider'
import {ScreensBehindSheets} from '@/ui/sheets/ScreensBehindSheets'
import {SheetRoot} from '@/ui/sheets/SheetRoot'
import {ToastHost} from '@/ui/toast/ToastHost'
import {AppNavigation} from './navigation/AppNavigation'
import {useStartsLocked} from './startsLocked'
import {useNoLongerSupports} from './useNoLongerSupports'

/** The screens, with what each of them relies on. */
export function ScreenRoot() {
  useNoLongerSupports()
  const startsLocked = useStartsLocked()
  return (
    <SheetRoot>
      <ScreenSceneAccountProvider>
        <ScreensBehindSheets>
          {/* Drawn anew when another screen comes first than was expected. */}
          <AppNavigation key={String(startsLocked)} startsLocked={startsLocked} />
        </ScreensBehindSheets>
      </ScreenSceneAccountProvider>
      <ToastHost />
    </SheetRoot>
  )
}
