import {useEffect} from 'react'
import {Keyboard, type ViewProps} from 'react-native'
import {uiRefreshTimeout} from '@/core/lock/apisAutoLock'
import {AutoLockView} from '@/ui/sheets/AutoLockView'

/** The root wraps the whole navigator in it: touches and the keyboard keep the wallet from locking by itself. */
export function ForAppNav(props: ViewProps & {as?: string}) {
  useEffect(() => {
    const keyboard = [
      Keyboard.addListener('keyboardDidShow', uiRefreshTimeout),
      Keyboard.addListener('keyboardDidHide', uiRefreshTimeout),
    ]
    return () => {
      for (const subscription of keyboard) subscription.remove()
    }
  }, [])
  return <AutoLockView {...props} />
}
