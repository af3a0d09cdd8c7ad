// Components ask react-i18next for texts, which knows them only after this.
import '@/i18n'
import {BottomSheetModalProvider} from '@gorhom/bottom-sheet'
import {lazy, Suspense} from 'react'
import {GestureHandlerRootView} from 'react-native-gesture-handler'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {loadFiles} from '@/platform/files'
import {loadAppFonts} from '@/ui/theme/loadAppFonts'

const Dapps = lazy(async () => {
  await Promise.all([loadFiles(), loadAppFonts()])
  const [{DappsScreen}, {walletActions}] = await Promise.all([import('./DappsScreen'), import('./wallet')])
  globalThis.wallet = walletActions
  return {default: DappsScreen}
})

/** Takes the place of the app's root: dapps and the wallet's core, and nobody but a script to answer for the person. */
export function Root() {
  return (
    <SafeAreaProvider>
      <GestureHandlerRootView style={{flex: 1}}>
        <BottomSheetModalProvider>
          <Suspense fallback={null}>
            <Dapps />
          </Suspense>
        </BottomSheetModalProvider>
      </GestureHandlerRootView>
    </SafeAreaProvider>
  )
}
