import {atom, useAtomValue, useStore} from 'jotai'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {SendScreenParams} from './SendScreenParams'
import {useWhiteListAddress} from './useWhiteListAddress'

/** The send that is under way, so that its token is still known when the recipient has been chosen. */
export const sendScreenParamsAtom = atom<SendScreenParams>({})
/** It sends from one address; otherwise the form offers the tokens of all. */
const isSingleAddressAtom = atom(false)

/** Every way into sending. */
export function useSendRoutes() {
  const store = useStore()
  const isSingleAddress = useAtomValue(isSingleAddressAtom)
  const {findAccountWithoutBalance} = useWhiteListAddress(true)

  /** Begins a send. It asks for a recipient that is missing, and has one confirmed that is not trusted. */
  function navigateToSendPolyScreen(isSingle: boolean, params: SendScreenParams = {}) {
    void matomoRequestEvent({category: 'Send Usage', action: 'Send_Enter'})
    store.set(sendScreenParamsAtom, params)
    store.set(isSingleAddressAtom, isSingle)
    if (!params.toAddress) return naviPush(RootNames.StackTransaction, {screen: RootNames.SendTo})

    const {inWhitelist, isMyImported, account} = findAccountWithoutBalance(params.toAddress)
    if (inWhitelist || isMyImported) return openForm(params, isSingle)

    const close = () => void removeGlobalBottomSheetModal2024(id)
    const id = createGlobalBottomSheetModal2024({
      name: 'CONFIRM_ADDRESS',
      account,
      bottomSheetModalProps: {enableDynamicSizing: true},
      onCancel: close,
      onConfirm({address, brandName}, addrDesc) {
        close()
        openForm({...params, toAddress: address, addressBrandName: brandName, addrDesc}, isSingle)
      },
    })
  }

  /** Goes on with the send that is under way, once its recipient is chosen. */
  function navigateToSendScreen(params: SendScreenParams) {
    openForm({...store.get(sendScreenParamsAtom), ...params}, store.get(isSingleAddressAtom))
  }

  return {navigateToSendPolyScreen, navigateToSendScreen, isSingleAddress}
}

function openForm(params: SendScreenParams, isSingle: boolean) {
  const tokenForm = isSingle ? RootNames.Send : RootNames.MultiSend
  naviPush(RootNames.StackTransaction, {screen: params.nftItem ? RootNames.SendNFT : tokenForm, params})
}
