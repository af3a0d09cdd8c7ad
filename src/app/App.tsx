/*
 * Nests what the whole app relies on around MainScreen and hands it the launch properties. The
 * error boundary is outermost, so it also catches what the providers throw; MainScreen's own hooks
 * already need the query client, so that goes above it.
 */
import {QueryClientProvider} from '@tanstack/react-query'
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context'
import {queryClient} from '@/core/foundation/query/queryClient'
import type {LaunchProperties} from '@/platform/launch'
import {AppErrorBoundary} from './AppErrorBoundary'
import {MainScreen} from './MainScreen'
import {ScreenRoot} from './ScreenRoot'

export function App(launch: LaunchProperties) {
  return (
    <AppErrorBoundary>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <QueryClientProvider client={queryClient}>
          <MainScreen {...launch}>
            <ScreenRoot />
          </MainScreen>
        </QueryClientProvider>
      </SafeAreaProvider>
    </AppErrorBoundary>
  )
}
