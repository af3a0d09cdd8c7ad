import {atom, getDefaultStore, useAtomValue} from 'jotai'
import type {KeyringAccount} from '@/core/accounts/Account'
import {createGlobalBottomSheetModal, removeGlobalBottomSheetModal} from '@/core/foundation/sheets/globalSheets'

type PopupName = 'APPROVAL' | 'CANCEL_APPROVAL' | 'CANCEL_CONNECT' | 'SWITCH_ADDRESS' | 'SWITCH_CHAIN'

export interface CancelChoices {
  /** The cancel of the screen that opened the popup. */
  onCancel: () => void
  /** The site was refused several times lately. */
  displayBlockedRequestApproval: boolean
  /** More than one request is waiting. */
  displayCancelAllApproval?: boolean
}

interface PopupState {
  title: string
  height: number
  visible: boolean
  account?: KeyringAccount
  data?: CancelChoices
  componentName?: PopupName
  sheetId?: string
}

const popupAtom = atom<PopupState>({title: 'Sign', height: 360, visible: false})
const store = getDefaultStore()
const change = (patch: Partial<PopupState>) => store.set(popupAtom, state => ({...state, ...patch}))

const actions = {
  setTitle: (title: string) => change({title}),
  setHeight: (height: number) => change({height}),
  setVisible: (visible: boolean) => change({visible}),
  setAccount: (account?: KeyringAccount) => change({account}),
  setData: (data?: CancelChoices) => change({data}),

  /** Takes the place of the popup before it: after a double tap there is still only one to close. */
  activePopup(name: PopupName) {
    actions.closePopup()
    change({componentName: name, visible: true, sheetId: createGlobalBottomSheetModal({name})})
  },

  closePopup() {
    const {sheetId} = store.get(popupAtom)
    change({visible: false, componentName: undefined, sheetId: undefined})
    void removeGlobalBottomSheetModal(sheetId)
  },

  /** Shows a hidden approval popup again, and tells whether there was one. */
  activeApprovalPopup(): boolean {
    const {componentName, visible} = store.get(popupAtom)
    if (componentName !== 'APPROVAL' || visible) return false
    change({visible: true})
    return true
  },
}

/** The small sheet over an approval, and what its opener hands to it. */
export function useCommonPopupView() {
  const {sheetId: _, ...state} = useAtomValue(popupAtom)
  return {...state, ...actions}
}
