import {getDefaultStore} from 'jotai'
import {MODAL_VIEWS} from '@/app/later/sheets'
import {getBrowserTabs, openTab} from '@/core/browser/tabs/tabStore'
import {getLatestNavigationName} from '@/core/foundation/navigation/navigationPort'
import {STACK_ROUTES} from '@/core/foundation/navigation/RootNames'
import {apisAppWin} from '@/core/foundation/sheets/globalSheets'
import {apisAppWin2024} from '@/core/foundation/sheets/globalSheets2024'
import {navigationRef} from '@/ui/navigation/navigationRef'
import type {SheetDesign} from '@/ui/sheets/sheetViews'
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

/** In the 2024 design, unless only the classic one has a view for it. */
export function openSheet(name: string, props: object = {}, design?: SheetDesign) {
  const designs: SheetDesign[] = design ? [design] : ['2024', 'classic']
  const chosen = designs.find(each => name in MODAL_VIEWS[each])
  if (!chosen) throw new Error(`the sheet ${name} has no view`)
  const {createGlobalBottomSheetModal} = chosen === 'classic' ? apisAppWin : apisAppWin2024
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
