import {atom, useAtomValue, useStore} from 'jotai'
import type {Account} from '@/core/accounts/Account'
import type {AddrDescription} from '@/core/foundation/api/records/addresses'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import {matomoRequestEvent} from '@/core/foundation/reports/analytics'
import {confirmAddress} from './confirmAddress'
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

    confirmAddress({
      account,
      onConfirm: (...confirmed) => openForm({...params, ...recipientOf(...confirmed)}, isSingle),
    })
  }

  /** Goes on with the send that is under way, once its recipient is chosen. */
  function navigateToSendScreen(params: SendScreenParams) {
    openForm({...store.get(sendScreenParamsAtom), ...params}, store.get(isSingleAddressAtom))
  }

  /** The same for an account, which must be confirmed first unless it is trusted. */
  function sendTo(account: Account, {isTrusted}: {isTrusted: boolean}) {
    if (isTrusted) navigateToSendScreen(recipientOf(account))
    else confirmAddress({account, onConfirm: (...confirmed) => navigateToSendScreen(recipientOf(...confirmed))})
  }

  return {navigateToSendPolyScreen, navigateToSendScreen, sendTo, isSingleAddress}
}

function recipientOf({address, brandName}: Account, addrDesc?: AddrDescription): SendScreenParams {
  return {toAddress: address, addressBrandName: brandName, addrDesc}
}

function openForm(params: SendScreenParams, isSingle: boolean) {
  const tokenForm = isSingle ? RootNames.Send : RootNames.MultiSend
  naviPush(RootNames.StackTransaction, {screen: params.nftItem ? RootNames.SendNFT : tokenForm, params})
}
