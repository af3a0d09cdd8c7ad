import {getDefaultStore} from 'jotai'
import {MODAL_VIEWS} from '@/app/later/sheets'
import {getBrowserTabs, openTab} from '@/core/browser/tabs/tabStore'
import {notificationService} from '@/core/container'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {STACK_ROUTES} from '@/core/foundation/navigation/RootNames'
import {apisAppWin} from '@/core/foundation/sheets/globalSheets'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {navigationRef} from '@/ui/navigation/navigationRef'
import type {SheetDesign} from '@/ui/sheets/global/sheetViews'
import {type ThemeMode, themeModeAtom} from '@/ui/theme/themeMode'
import {STAGE_ROUTE, stageAtom} from './stage'

const store = getDefaultStore()

export const currentRoute = () => getLatestNavigationName()

export const currentParams = () => navigationRef.getCurrentRoute()?.params

export const setTheme = (mode: ThemeMode) => store.set(themeModeAtom, mode)

/** Finds the way through the stacks by itself. */
export function openRoute(name: string, params?: object) {
  const [stack] = Object.entries(STACK_ROUTES).find(([, routes]) => name in routes) ?? []
  if (stack) openRoute(stack, {screen: name, params})
  else if (name in STACK_ROUTES) navigationRef.dispatch({type: 'NAVIGATE', payload: {name, params}})
  else throw new Error(`no stack has a route ${name}`)
}

/** Refuses what a dapp waits for, and closes every screen. The home itself stays as it is. */
export async function backToHome() {
  await notificationService.clear()
  const params = {screen: 'StackRoot', pop: true}
  navigationRef.dispatch({type: 'NAVIGATE', payload: {name: 'StackMain', params}})
}

export function openSheet(name: string, props: object = {}, design: SheetDesign = '2024') {
  if (!(name in MODAL_VIEWS[design])) throw new Error(`there is no sheet ${name}`)
  const {createGlobalBottomSheetModal} = design === 'classic' ? apisAppWin : apisAppWin2024
  // The values come from outside the page, where the compiler cannot follow them.
  Reflect.apply(createGlobalBottomSheetModal, undefined, [{...props, name}])
}

/** Gives the id of its new tab. */
export function showDapp(dappUrl: string): string {
  openTab(dappUrl)
  return getBrowserTabs().activeTabId
}

export function showGallerySection(gallerySection: string) {
  store.set(stageAtom, {gallerySection})
  openRoute(STAGE_ROUTE)
}
