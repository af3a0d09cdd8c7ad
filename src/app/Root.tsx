import {Component, lazy, type PropsWithChildren, Suspense} from 'react'
import {Text, View} from 'react-native'
import {loadFiles} from '@/platform/files'
import {launchProperties} from '@/platform/launch'
import {hideSplash, keepSplash} from '@/platform/splash'
import {loadAppFonts} from '@/ui/theme/loadAppFonts'

keepSplash()

// Both arrive while the files and the fonts are read. They may not run before.
__prefetchImport('./boot')
__prefetchImport('./ScreenRoot')

declare global {
  /** The bundler's: fetches a file of code without running it. */
  function __prefetchImport(path: string): void
}

/** The services read the key-value files while their modules load, so the files come first, then the services. */
const App = lazy(async () => {
  const [launch] = await Promise.all([launchProperties(), loadFiles(), loadAppFonts()])
  const {App} = await import('./boot')
  return {default: () => <App {...launch} />}
})

export function Root() {
  return (
    <StartFailure>
      <Suspense fallback={null}>
        <App />
      </Suspense>
    </StartFailure>
  )
}

/** A wallet that cannot start says why, such as a damaged vault, instead of showing nothing. */
class StartFailure extends Component<PropsWithChildren, {error?: unknown}> {
  static getDerivedStateFromError(error: unknown) {
    return {error}
  }

  override state: {error?: unknown} = {}

  override componentDidCatch() {
    hideSplash()
  }

  override render() {
    const {error} = this.state
    if (error === undefined) return this.props.children
    return (
      <View role="alert" style={{flex: 1, justifyContent: 'center', padding: 32, gap: 12}}>
        <Text style={{fontSize: 20, fontWeight: '600'}}>Ferno stopped</Text>
        <Text>{error instanceof Error ? error.message : String(error)}</Text>
      </View>
    )
  }
}
