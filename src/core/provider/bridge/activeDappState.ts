import {EventEmitter} from 'eventemitter3'

export interface ActiveDappState {
  dappOrigin: string | null
  /** Id of the web view that shows the page. */
  tabId: string | null
  /** The view is being dragged. */
  isPanning: boolean
  /** The screen that holds the page is not in front. */
  isScreenHide: boolean
}

const state: ActiveDappState = {dappOrigin: null, tabId: null, isPanning: false, isScreenHide: true}

export const activeDappStateEvents = new EventEmitter<{updated: (tabId: string | null) => void}>()

/** The page that the person looks at. Only this one may ask the wallet for more than plain reads. */
export function getActiveDappState(): ActiveDappState {
  return {...state}
}

/** Fields that are left out stay as they are. The delay, in milliseconds, is for `isPanning` alone. */
export function globalSetActiveDappState(
  {dappOrigin, tabId, isPanning, isScreenHide}: Partial<ActiveDappState>,
  {delay = 0} = {},
) {
  if (dappOrigin !== undefined) state.dappOrigin = dappOrigin || null
  if (tabId !== undefined) {
    state.tabId = tabId || null
    activeDappStateEvents.emit('updated', state.tabId)
  }
  if (isScreenHide !== undefined) state.isScreenHide = isScreenHide
  if (isPanning === undefined) return
  const write = () => {
    state.isPanning = isPanning
  }
  if (delay > 0) setTimeout(write, delay)
  else write()
}

export function isRpcAllowed({dappOrigin, tabId, isPanning}: ActiveDappState): boolean {
  return Boolean(dappOrigin && tabId) && !isPanning
}
