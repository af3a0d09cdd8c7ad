/*
 * Draws the bar with the two actions of a token page and opens the matching form with the token
 * filled in. The token's chain is looked up first, and the result decides which buttons are
 * enabled. A press may switch the account of the transaction scene, and it waits for that before
 * it navigates. When the page was opened from the swap form to pick a token, the swap button acts
 * as the confirmation of that pick.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {useExternalSwapBridgeDapps} from '@/core/trade/externalDapps'
import {Button, type ButtonProps} from '@/ui/components/Button'
import {Tip} from '@/ui/components/Tip'
import {useAction} from '@/ui/hooks/useAction'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'

const BOTTOM_INSET = 50

/** Send and Swap. A token of a chain that is not known has neither: the forms would offer Ethereum. */
export function TokenActions({token, account, isSingleAddress = false, tokenSelectType}: RouteParams['TokenDetail']) {
  const {t} = useTranslation()
  const {androidOnlyBottomOffset} = useSafeSizes()
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {navigateToSendPolyScreen} = useSendRoutes()
  const chainEnum = useFindChain({serverId: token.chain})?.enum
  // Hooks can't be skipped, so an unknown chain is passed as an empty list.
  const dapps = useExternalSwapBridgeDapps(chainEnum ?? [], 'swap')
  // The chain must be known, and then either of two things is enough: the chain is supported, or
  // at least one external dapp is on offer. An unsupported chain with one dapp can swap; with none
  // it can't.
  const canSwap = Boolean(chainEnum) && (dapps.isSupportedChain || dapps.data.length > 0)
  const isBuying = tokenSelectType === 'swapTo'
  // 'swapTo' gives a "Confirm" button and the type 'Buy'. 'swapFrom' gives "Confirm" and 'Sell'.
  // Without either, the button has the ordinary swap title and the type is 'Sell'.
  const isFromSwap = isBuying || tokenSelectType === 'swapFrom'
  const choice = {chainEnum, tokenId: token._tokenId}

  const send = useAction(async () => {
    // The switch is awaited so that the send form opens when the scene already has this page's
    // account.
    await switchSceneCurrentAccount('MakeTransactionAbout', account)
    navigateToSendPolyScreen(isSingleAddress, choice)
  })
  const swap = useAction(async () => {
    // A token to receive is chosen for the account that the form has already.
    if (!isBuying) await switchSceneCurrentAccount('MakeTransactionAbout', account)
    // `isSingleAddress` picks the screen, while the params are the same for both. `isFromSwap`
    // tells the form that the token was picked on its behalf.
    naviPush(RootNames.StackTransaction, {
      screen: isSingleAddress ? RootNames.Swap : RootNames.MultiSwap,
      params: {...choice, type: isBuying ? 'Buy' : 'Sell', isFromSwap},
    })
  })

  return (
    <View style={[styles.bar, {paddingBottom: BOTTOM_INSET + androidOnlyBottomOffset}]}>
      <ChainButton type="ghost" title={t('page.home.services.send')} disabled={!chainEnum} onPress={() => send.run()} />
      <ChainButton
        title={t(isFromSwap ? 'global.Confirm' : 'page.swap.title')}
        disabled={!canSwap}
        onPress={() => swap.run()}
      />
    </View>
  )
}

/** While it is disabled, a press says that the chain is the reason. */
function ChainButton(button: ButtonProps) {
  // Tip takes the press only while the button is disabled. When it is enabled, `noPressable` is
  // true and the press is left to the button itself. The half width is set on the wrapper, because
  // Tip and not the button is the child of the bar.
  const {t} = useTranslation()
  return (
    <Tip
      content={t('page.tokenDetail.notSupportedOnChain')}
      noPressable={!button.disabled}
      parentWrapperStyle={styles.half}
    >
      <Button {...button} />
    </Tip>
  )
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingTop: 12},
  half: {flex: 1},
})
