import {EventEmitter} from 'eventemitter3'
import {atom, getDefaultStore, useAtomValue} from 'jotai'
import {INTERNAL_REQUEST_ORIGIN} from '@/core/foundation/config/constants'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'

export interface ActiveDappState {
  dappOrigin: string | null
  /** Id of the web view that shows the page. */
  tabId: string | null
  /** The view is being dragged. */
  isPanning: boolean
  /** The screen that holds the page is not in front. */
  isScreenHide: boolean
}

/** The dapp that lies in a sheet over the app. The pages of tabs and of the dapps home are known by their tab instead. */
export const openedDappOriginAtom = atom<string | null>(null)

const stateAtom = atom<ActiveDappState>({dappOrigin: null, tabId: null, isPanning: false, isScreenHide: true})
const store = getDefaultStore()
const write = (patch: Partial<ActiveDappState>) => store.set(stateAtom, state => ({...state, ...patch}))

export const activeDappStateEvents = new EventEmitter<{updated: (tabId: string | null) => void}>()

/** The page that the person looks at. Only this one may ask the wallet for more than plain reads. */
export function getActiveDappState(): ActiveDappState {
  return {...store.get(stateAtom)}
}

export function useOpenedActiveDappState() {
  const {tabId} = useAtomValue(stateAtom)
  const activeDappOrigin = useAtomValue(openedDappOriginAtom)
  return {activeDappOrigin, activeTabId: tabId, hasActiveDapp: activeDappOrigin !== null}
}

/** Fields that are left out stay as they are. The delay, in milliseconds, is for `isPanning` alone. */
export function globalSetActiveDappState(
  {dappOrigin, tabId, isPanning, isScreenHide}: Partial<ActiveDappState>,
  {delay = 0} = {},
) {
  if (dappOrigin !== undefined) write({dappOrigin: dappOrigin || null})
  if (tabId !== undefined) {
    write({tabId: tabId || null})
    activeDappStateEvents.emit('updated', tabId || null)
  }
  if (isScreenHide !== undefined) write({isScreenHide})
  if (isPanning === undefined) return
  if (delay > 0) setTimeout(() => write({isPanning}), delay)
  else write({isPanning})
}

export function isRpcAllowed({dappOrigin, tabId, isPanning}: ActiveDappState): boolean {
  return Boolean(dappOrigin && tabId) && !isPanning
}

/** The wallet itself asks, not a page. */
export function isInternalSession(origin: string | null | undefined): boolean {
  return origin === INTERNAL_REQUEST_ORIGIN
}

/** With `allowSecondaryDomainMatch` the sub-domains of one site count as the same. */
export function shouldAllowApprovePopupByOrigin(
  {fromOrigin, currentActiveOrigin}: {fromOrigin?: string; currentActiveOrigin: string | null},
  {allowSecondaryDomainMatch = false} = {},
): boolean {
  if (isInternalSession(fromOrigin)) return true
  const from = canoicalizeDappUrl(fromOrigin)
  const active = canoicalizeDappUrl(currentActiveOrigin)
  // Everything that is not a web page has the same, empty origin.
  if (!from.httpOrigin || !active.httpOrigin) return false
  if (from.httpOrigin === active.httpOrigin) return true
  return allowSecondaryDomainMatch && from.secondaryDomain === active.secondaryDomain
}

export function shouldAllowApprovePopupByTabId(tabs: {fromTabId?: string; currentActiveId: string | null}): boolean {
  return Boolean(tabs.currentActiveId) && tabs.currentActiveId === tabs.fromTabId
}
