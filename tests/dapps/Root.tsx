// Components ask react-i18next for texts, which knows them only after this.
import '@/i18n'
import {QueryClientProvider} from '@tanstack/react-query'
import {lazy, Suspense} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {queryClient} from '@/core/foundation/query/queryClient'
import {loadFiles} from '@/platform/files'
import {loadAppFonts} from '@/ui/theme/loadAppFonts'

const Dapps = lazy(async () => {
  await Promise.all([loadFiles(), loadAppFonts()])
  const [{DappsWithSheets}, {walletActions}] = await Promise.all([import('./DappsScreen'), import('./wallet')])
  globalThis.wallet = walletActions
  return {default: DappsWithSheets}
})

/** Takes the place of the app's root: several dapps at once, the wallet's core and its sheets. */
export function Root() {
  return (
    <SafeAreaProvider>
      <QueryClientProvider client={queryClient}>
        <Suspense fallback={null}>
          <Dapps />
        </Suspense>
      </QueryClientProvider>
    </SafeAreaProvider>
  )
}
