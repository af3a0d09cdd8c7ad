// Components ask react-i18next for texts, which knows them only after this.
import '@/i18n'
import {NavigationContainer} from '@react-navigation/native'
import {QueryClientProvider} from '@tanstack/react-query'
import {lazy, Suspense} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {queryClient} from '@/core/foundation/query/queryClient'
import {loadFiles} from '@/platform/files'
import {loadAppFonts} from '@/ui/theme/appFonts'

const Gallery = lazy(async () => {
  await Promise.all([loadFiles(), loadAppFonts()])
  const [{GalleryScreen}, {views}, {ToastHost}, {SheetRoot}, {ScreensBehindSheets}] = await Promise.all([
    import('./GalleryScreen'),
    import('./views'),
    import('@/ui/toast/ToastHost'),
    import('@/ui/sheets/global/SheetRoot'),
    import('@/ui/sheets/global/ScreensBehindSheets'),
  ])
  return {
    default: () => (
      <SheetRoot views={views}>
        <ScreensBehindSheets>
          {/* Some components ask whether their screen is in front. */}
          <NavigationContainer>
            <GalleryScreen />
          </NavigationContainer>
        </ScreensBehindSheets>
        <ToastHost />
      </SheetRoot>
    ),
  }
})

/** Takes the place of the app's root, so that the gallery opens without a wallet. */
export function Root() {
  return (
    <SafeAreaProvider>
      <QueryClientProvider client={queryClient}>
        <Suspense fallback={null}>
          <Gallery />
        </Suspense>
      </QueryClientProvider>
    </SafeAreaProvider>
  )
}
