/*
 * Assembles the bridge screen from three pieces of state: the form with its quotes, the poll for a
 * pending transfer, and the submission that signs the selected quote. The form and the poll are
 * created first and handed to the submission, which clears the amount and hastens the poll once a
 * transfer is sent. The parts of the screen get the form as a prop and change it through its
 * methods.
 */
import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {usePollBridgePendingNumber} from '@/core/bridge/bridgeHistory'
import {useBridge} from '@/core/bridge/form/useBridge'
import {SceneAccountFailure} from '@/features/accounts/SceneAccountFailure'
import {TokenInfoPopup} from '@/features/tokens/TokenInfoPopup'
import {ExternalSwapBridgeDappTips} from '@/features/trade/ExternalSwapBridgeDappTips'
import {FrozenWhileSigning} from '@/features/trade/FrozenWhileSigning'
import {MultiAddressScene} from '@/features/trade/MultiAddressScene'
import {PendingTxItem} from '@/features/trade/PendingTxItem'
import {ReceiverNotice} from '@/features/trade/ReceiverNotice'
import {TradeButton} from '@/features/trade/TradeButton'
import {useHistoryButton} from '@/features/trade/useHistoryButton'
import {FormScreen} from '@/ui/components/FormScreen'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {BridgeDetails} from './form/BridgeDetails'
import {BridgeNotice} from './form/BridgeNotice'
import {BridgeTokens} from './form/BridgeTokens'
import {useBridgeSubmit} from './form/useBridgeSubmit'
import {BridgeTxHistory} from './history/BridgeTxHistory'

/** Moves a token from one chain to another. */
export function Bridge({isForMultipleAddress = false}: {isForMultipleAddress?: boolean}) {
  const {t} = useTranslation()
  // The scene is the same one that `SceneAccountFailure` below is asked about, so the failure
  // shown belongs to the account used here. The account can be missing, hence the optional reads
  // of its address.
  const account = useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount
  const form = useBridge({account, params: useRouteParams<'Bridge'>(), isFocused: useIsFocused()})
  const poll = usePollBridgePendingNumber(account?.address)
  const submission = useBridgeSubmit({account, form, poll})
  const [showsHistory, setShowsHistory] = useState(false)

  // Shared by the history button and the row of the pending transfer.
  function openHistory() {
    Keyboard.dismiss()
    setShowsHistory(true)
  }
  useHistoryButton(t('page.bridge.history'), openHistory)

  // The approval is passed on only while there is an order as well as a selected quote. The dapps
  // are passed only for a chain that the wallet cannot bridge.
  const button = (
    <TradeButton
      type="bridge"
      submission={submission}
      approval={form.order && form.selectedBridgeQuote}
      outsideDapps={form.isSupportedChain ? undefined : form.outsideDapps}
    />
  )
  // Only the token cards are frozen while signing; the notices and the details stay outside. The
  // pending transfer gives way to a selected quote or a recommended token. The history sheet and
  // the token popup are siblings of the form, not part of its content.
  return (
    <>
      <FormScreen footer={button}>
        <SceneAccountFailure forScene="MakeTransactionAbout" />
        <FrozenWhileSigning submission={submission}>
          <BridgeTokens {...{account, form, isForMultipleAddress}} />
        </FrozenWhileSigning>
        <ReceiverNotice account={account} toToken={form.receive.token} />
        {!form.isSupportedChain && <ExternalSwapBridgeDappTips />}
        <BridgeNotice form={form} buildError={submission.buildError} />
        <BridgeDetails form={form} supportDirectSign={submission.canDirectSign} />
        {!form.selectedBridgeQuote && !form.recommendFromToken && poll.localPendingTxData && (
          <PendingTxItem
            type="bridge"
            data={poll.localPendingTxData}
            clearLocalPendingTxData={poll.clearLocalPendingTxData}
            openHistory={openHistory}
          />
        )}
      </FormScreen>
      <BridgeTxHistory address={account?.address} visible={showsHistory} onClose={() => setShowsHistory(false)} />
      <TokenInfoPopup />
    </>
  )
}

/** The person can change the account within the screen. */
export function BridgeForMultipleAddress() {
  // The flag travels down to the pay card, where it becomes the screen name 'MultiBridge' for the
  // choice of the token.
  return (
    <MultiAddressScene ofScreen="MultiBridge">
      <Bridge isForMultipleAddress />
    </MultiAddressScene>
  )
}
