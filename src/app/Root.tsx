import {Component, type PropsWithChildren, type ReactNode, useEffect, useState} from 'react'
import {Text, View} from 'react-native'
import {provideGlobalRandomValues} from '@/platform/crypto'
import {loadFiles} from '@/platform/files'
import {launchProperties} from '@/platform/launch'
import {hideSplash, keepSplash} from '@/platform/splash'
import './fontsLoaded'

declare global {
  /** The bundler's: fetches a file of code without running it. */
  function __prefetchImport(path: string): void
}

keepSplash()
// Before the services load the curve library.
provideGlobalRandomValues()

// It arrives while the files are read, but must not run before.
__prefetchImport('./boot')

/** The services read the key-value files while their modules load, so the files come first, then the services. */
async function startApp(): Promise<ReactNode> {
  const [launch] = await Promise.all([launchProperties(), loadFiles()])
  const {App} = await import('./boot')
  return <App {...launch} />
}

const starting = startApp()

export function Root() {
  return (
    <StartFailure>
      <Started />
    </StartFailure>
  )
}

/** A state, not a lazy component: React holds those back to spare people a flicker, which costs the start 300 ms. */
function Started() {
  const [app, setApp] = useState<ReactNode>(null)
  useEffect(() => {
    const fail = (error: unknown) =>
      setApp(() => {
        throw error
      })
    starting.then(setApp, fail)
  }, [])
  return app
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
