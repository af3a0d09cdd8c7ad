import {lazy, Suspense} from 'react'
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context'
import type {LaunchProperties} from '@/platform/launch'
import {AppErrorBoundary} from './AppErrorBoundary'
import {MainScreen} from './MainScreen'

// Loads while the wallet finds out whether it opens by itself, which takes a slow hash.
const loading = import('./ScreenRoot')
const ScreenRoot = lazy(() => loading.then(({ScreenRoot}) => ({default: ScreenRoot})))

export function App(launch: LaunchProperties) {
  return (
    <AppErrorBoundary>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <MainScreen {...launch}>
          <Suspense fallback={null}>
            <ScreenRoot />
          </Suspense>
        </MainScreen>
      </SafeAreaProvider>
    </AppErrorBoundary>
  )
}
