import {type AlertButton, Alert as SystemAlert} from 'react-native'
import type {Alert} from './Alert'

export type {Alert} from './Alert'

export function showAlert({title, message, confirm, isDestructive, cancel}: Alert): Promise<boolean> {
  return new Promise(resolve => {
    const style = isDestructive ? 'destructive' : 'default'
    const buttons: AlertButton[] = [{text: confirm, style, onPress: () => resolve(true)}]
    if (cancel) buttons.unshift({text: cancel, style: 'cancel', onPress: () => resolve(false)})
    SystemAlert.alert(title, message, buttons, {cancelable: true, onDismiss: () => resolve(false)})
  })
}
