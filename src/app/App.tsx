import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context'
import type {LaunchProperties} from '@/platform/launch'
import {AppErrorBoundary} from './AppErrorBoundary'
import {MainScreen} from './MainScreen'
import {ScreenRoot} from './ScreenRoot'

export function App(launch: LaunchProperties) {
  return (
    <AppErrorBoundary>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <MainScreen {...launch}>
          <ScreenRoot />
        </MainScreen>
      </SafeAreaProvider>
    </AppErrorBoundary>
  )
}
