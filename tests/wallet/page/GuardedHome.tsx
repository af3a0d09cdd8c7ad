import {AppErrorBoundary} from '@/app/AppErrorBoundary'
import {registerAppScreen} from '@/app/registerAppScreen'

const Home = registerAppScreen(({screens}) => screens.Home?.())

/** Every run passes the home screen. When that is broken it shows its error, and the others still open over it. */
export function GuardedHome() {
  return (
    <AppErrorBoundary>
      <Home />
    </AppErrorBoundary>
  )
}
