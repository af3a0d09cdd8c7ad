/** Never run. The type check fails as soon as the compiler lets one of these calls through. */
import {useTranslation} from 'react-i18next'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {navigate, naviPush} from '@/core/foundation/navigation/navigationPort'
import {createGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'
import {createGlobalBottomSheetModal2024} from '@/core/foundation/sheets/globalSheets2024'
import {t} from '@/i18n'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import type {SheetViews} from '@/ui/sheets/global/sheetViews'

export function useWrongRoutes() {
  // @ts-expect-error a screen of another stack
  navigate('StackSettings', {screen: 'CreateNewAddress'})
  // @ts-expect-error parameters are missing
  naviPush('StackAddress', {screen: 'ImportSuccess'})
  // @ts-expect-error a parameter of another screen
  navigate('StackAddress', {screen: 'CreateChooseBackup', params: {publicKey: ''}})
  // @ts-expect-error the route takes nothing
  navigate('Unlock', {reason: ''})
  // @ts-expect-error a wrong type
  useFernoAppNavigation().push('Scanner', {syncExtension: 1})
}

export function wrongSheets(): SheetViews {
  // @ts-expect-error a property is missing
  createGlobalBottomSheetModal({name: 'SIMPLE_CONFIRM'})
  // @ts-expect-error not a sheet of this design
  createGlobalBottomSheetModal({name: 'DESCRIPTION', sections: []})
  // @ts-expect-error the sheet takes nothing
  createGlobalBottomSheetModal2024({name: 'TIP_TERM_OF_USE', title: ''})
  // @ts-expect-error the view needs what no caller gives
  return {SIMPLE_CONFIRM: () => (props: {text: string}) => props.text}
}

export function useWrongEventsAndTexts() {
  // @ts-expect-error a wrong payload
  eventBus.emit(EVENTS.RELOAD_TX, {address: ''})
  // @ts-expect-error a group is no text
  t('global.time')
  // @ts-expect-error no such key
  useTranslation().t('global.Cancle')
}
