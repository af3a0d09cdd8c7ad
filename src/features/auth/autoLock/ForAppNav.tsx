import {useEffect} from 'react'
import {Keyboard, type ViewProps} from 'react-native'
import {uiRefreshTimeout} from '@/core/lock/apisAutoLock'
import {connectAutoLock} from '@/core/lock/autoLock/connectAutoLock'
import {AutoLockView} from '@/ui/sheets/AutoLockView'

/** The root wraps the whole navigator in it: without it the wallet never locks by itself. */
export function ForAppNav(props: ViewProps & {as?: string}) {
  useEffect(() => {
    const disconnect = connectAutoLock()
    const keyboard = [
      Keyboard.addListener('keyboardDidShow', uiRefreshTimeout),
      Keyboard.addListener('keyboardDidHide', uiRefreshTimeout),
    ]
    return () => {
      disconnect()
      for (const subscription of keyboard) subscription.remove()
    }
  }, [])
  return <AutoLockView {...props} />
}
