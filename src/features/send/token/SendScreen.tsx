/*
 * Finds the sender and the recipient of a token transfer and mounts the form once both are known.
 * The recipient comes from the route and the sender from the scene's current account; TokenForm is
 * keyed by the two, so a change of either starts a fresh form. TokenForm creates the form state
 * once and hands that object to the balance section and the loading toast, while the submit action
 * calls its submit. The variant for multiple addresses wraps the same screen in a scene, which
 * turns on the account switch and lets a picked token change the sender.
 */
import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import type {Account} from '@/core/accounts/Account'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {messageOf} from '@/core/foundation/errors'
import type {SendScreenParams} from '@/core/recipients/SendScreenParams'
import {type SendTokenForm, useSendTokenForm} from '@/core/send/useSendTokenForm'
import {useAccountSwitch} from '@/features/accounts/useAccountSwitch'
import {BlockedAddressDialog} from '@/features/actions/BlockedAddressDialog'
import {TokenInfoPopup} from '@/features/tokens/TokenInfoPopup'
import {useSwitchSceneAccountOnSelectedTokenWithOwner} from '@/features/tokens/useSwitchSceneAccountOnSelectedTokenWithOwner'
import {MultiAddressScene} from '@/features/trade/MultiAddressScene'
import {PendingTxItem} from '@/features/trade/PendingTxItem'
import {ShowMoreOnSend} from '@/features/trade/ShowMoreOnSend'
import {UnsupportedTokenNotice} from '@/features/trade/UnsupportedTokenNotice'
import {translateMessage} from '@/i18n'
import {showAlert} from '@/platform/alerts'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useAction} from '@/ui/hooks/useAction'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useLeaveWithout} from '@/ui/navigation/useLeaveWithout'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {toastIndicator} from '@/ui/toast/toast'
import {SendForm} from '../form/SendForm'
import {SendHeaderRight} from '../history/SendHeaderRight'
import {BalanceSection} from './BalanceSection'
import {useTokenCheck} from './useTokenCheck'

/**
 * The account read in SendScreen and both switches in TokenForm must name the same scene, or a
 * switch would not reach the sender shown here.
 */
const forScene = 'MakeTransactionAbout'
const LOADING_TOAST_MS = 5000

/** Sends one token to the recipient that the route names. */
export function SendScreen({isForMultipleAddress = false}: {isForMultipleAddress?: boolean}) {
  const navigation = useFernoAppNavigation()
  const route = useRouteParams<'Send'>()
  const {status, fetchAccounts} = useAccounts()
  const {finalSceneCurrentAccount: account, sceneCurrentAccountDepKey} = useSceneAccountInfo({forScene})
  // The value is falsy without a recipient, or once the accounts have loaded and still give no
  // sender. During loading and after an error it stays truthy, so a sender that is merely late
  // does not count as missing.
  useLeaveWithout(route.toAddress && (account || status !== 'success'))

  // The header is drawn by the navigator, so its right side is set through the options, and set
  // again when the flag changes.
  useEffect(() => {
    navigation.setOptions({headerRight: () => <SendHeaderRight isForMultipleAddress={isForMultipleAddress} />})
  }, [navigation, isForMultipleAddress])

  // Stands after the hooks, which must run in the same order on each render. A failed load offers
  // a retry, and a load under way draws nothing.
  if (!account || !route.toAddress) return status === 'error' ? <LoadFailure onRetry={fetchAccounts} /> : null
  // Nothing that was typed or loaded for one sender or recipient may reach another.
  const key = `${sceneCurrentAccountDepKey}-${route.toAddress}`
  return <TokenForm key={key} to={route.toAddress} {...{account, route, isForMultipleAddress}} />
}

/** The person can change the sender within the screen. */
export function SendScreenForMultipleAddress() {
  return (
    <MultiAddressScene ofScreen="MultiSend">
      <SendScreen isForMultipleAddress />
    </MultiAddressScene>
  )
}

interface TokenFormProps {
  account: Account
  to: string
  route: SendScreenParams
  isForMultipleAddress: boolean
}

function TokenForm({account, to, route, isForMultipleAddress}: TokenFormProps) {
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  const form = useSendTokenForm({account, to, route, isFocused: useIsFocused()})
  const {batch, chain, canSubmit, pending, addrDesc} = form
  const accountSwitch = useAccountSwitch(forScene)
  const {switchAccountOnSelectedToken} = useSwitchSceneAccountOnSelectedTokenWithOwner(forScene)
  // Runs only for a token that is supported or was accepted in spite of the warning. The form
  // takes it first; with multiple addresses the scene's account may then follow the token, and a
  // new sender remounts this component through its key.
  const check = useTokenCheck(addrDesc, token => {
    form.pick(token)
    if (isForMultipleAddress) switchAccountOnSelectedToken({token, currentAccount: account})
  })
  // A submit that throws ends in an alert, its message passed through translateMessage first.
  // Nothing waits for the alert's answer, hence the void.
  const submit = useAction(form.submit, {
    onError: error => void showAlert({title: translateMessage(messageOf(error)), confirm: t('global.ok')}),
  })
  useLoadingToast(form)

  // The pending transaction gives way as soon as the form can be submitted, even if its data is
  // still there.
  return (
    <>
      <SendForm
        account={account}
        accountSwitch={isForMultipleAddress ? accountSwitch : undefined}
        recipient={{address: to, brandName: route.addressBrandName, addrDesc}}
        batch={batch}
        onSubmit={submit.run}
      >
        <BalanceSection form={form} check={check} />
        <UnsupportedTokenNotice recipient={to} token={form.token} description={addrDesc} />
        {chain && (
          <ShowMoreOnSend chainServeId={chain.serverId} canSubmit={canSubmit} canDirectSign={batch.canDirectSign} />
        )}
        {!canSubmit && pending.localPendingTxData && (
          <PendingTxItem
            type="send"
            data={pending.localPendingTxData}
            clearLocalPendingTxData={pending.clearLocalPendingTxData}
            isForMultipleAddress={isForMultipleAddress}
          />
        )}
      </SendForm>
      <TokenInfoPopup />
      <BlockedAddressDialog visible={form.isBlocked} onConfirm={() => resetNavigationTo(navigation, 'Home')} />
    </>
  )
}

function useLoadingToast({token, isError}: SendTokenForm) {
  const {t} = useTranslation()
  // An error ends the wait too, since no token may come after it.
  const isLoading = !token && !isError
  // What toastIndicator returns becomes the effect's cleanup, so React calls it when a token or an
  // error arrives, when t changes or when the form unmounts.
  useEffect(
    () => (isLoading ? toastIndicator(t('page.sendToken.loadingToken'), {duration: LOADING_TOAST_MS}) : undefined),
    [isLoading, t],
  )
}
