import {useIsFocused} from '@react-navigation/native'
import {useEffect} from 'react'
import {useTranslation} from 'react-i18next'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {preferenceService} from '@/core/container'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {stats} from '@/core/foundation/reports/stats'
import {useTokenPair} from '@/core/swap/form/useTokenPair'
import {usePollSwapPendingNumber} from '@/core/swap/history/swapHistory'
import {useExternalSwapBridgeDapps} from '@/core/trade/externalDapps'
import {SceneAccountFailure} from '@/features/accounts/SceneAccountFailure'
import {ChainSelector} from '@/features/chains/ChainSelector'
import {TokenInfoPopup} from '@/features/tokens/TokenInfoPopup'
import {ExternalSwapBridgeDappTips} from '@/features/trade/ExternalSwapBridgeDappTips'
import {FrozenWhileSigning} from '@/features/trade/FrozenWhileSigning'
import {MultiAddressScene} from '@/features/trade/MultiAddressScene'
import {PendingTxItem} from '@/features/trade/PendingTxItem'
import {TradeButton} from '@/features/trade/TradeButton'
import {FormScreen} from '@/ui/components/FormScreen'
import {Text} from '@/ui/components/Text'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SwapDetails} from './form/SwapDetails'
import {SwapNotice} from './form/SwapNotice'
import {SwapTokens} from './form/SwapTokens'
import {useSwapSubmit} from './form/useSwapSubmit'
import {SwapHeader} from './history/SwapHeader'

const POLL_MS = 5000

/** Swaps one token for another on one chain. */
export function Swap({isForMultipleAddress = false}: {isForMultipleAddress?: boolean}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const account = useSceneAccountInfo({forScene: 'MakeTransactionAbout'}).finalSceneCurrentAccount
  const params = useRouteParams<'Swap'>()
  const form = useTokenPair({account, params, isFocused: useIsFocused()})
  const {isSupportedChain, ...dapps} = useExternalSwapBridgeDapps(form.chain, 'swap')
  const poll = usePollSwapPendingNumber(account?.address, POLL_MS)
  const submission = useSwapSubmit({account, form, params, poll})
  useEffect(reportOpening, [])

  const button = (
    <TradeButton
      type="swap"
      submission={submission}
      approval={form.quoteLoading ? undefined : form.currentProvider}
      outsideDapps={isSupportedChain ? undefined : dapps}
    />
  )
  return (
    <>
      <FormScreen footer={button}>
        <SceneAccountFailure forScene="MakeTransactionAbout" />
        <FrozenWhileSigning submission={submission}>
          <Text style={styles.label}>{t('page.swap.chain')}</Text>
          <ChainSelector
            value={form.chain}
            onChange={form.switchChain}
            account={account}
            titleText={t('page.swap.selectChainModalTitle')}
            hideTestnetTab
            isShowRPCStatus
            style={styles.chain}
          />
          <Text style={styles.label}>{t('page.swap.token')}</Text>
          <SwapTokens {...{account, form, params, isForMultipleAddress}} disabled={!isSupportedChain} />
        </FrozenWhileSigning>
        <SwapNotice form={form} buildError={submission.buildError} />
        <SwapDetails form={form} supportDirectSign={submission.canDirectSign} />
        {!form.currentProvider && poll.localPendingTxData && (
          <PendingTxItem
            type="swap"
            data={poll.localPendingTxData}
            clearLocalPendingTxData={poll.clearLocalPendingTxData}
            isForMultipleAddress={isForMultipleAddress}
          />
        )}
        {!isSupportedChain && <ExternalSwapBridgeDappTips />}
      </FormScreen>
      <SwapHeader
        address={account?.address}
        isForMultipleAddress={isForMultipleAddress}
        clearSwapHistoryRedDot={poll.clearSwapHistoryRedDot}
      />
      <TokenInfoPopup />
    </>
  )
}

/** The person can change the account within the screen. */
export function SwapForMultipleAddress() {
  return (
    <MultiAddressScene ofScreen="MultiSwap">
      <Swap isForMultipleAddress />
    </MultiAddressScene>
  )
}

function reportOpening() {
  preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_GO_SWAP_SERVICE)
  stats.report('enterSwapDescPage', {})
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  label: {...roundedFont(16, '700', 20), marginBottom: 8, color: colors2024['neutral-title-1']},
  chain: {
    minHeight: 56,
    gap: 8,
    marginBottom: 20,
    paddingHorizontal: 16,
    borderRadius: 16,
    backgroundColor: colors2024['neutral-bg-2'],
  },
}))
