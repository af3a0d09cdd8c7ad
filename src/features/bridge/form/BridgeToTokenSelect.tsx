/*
 * Lets the person choose the token to receive, from tokens looked up for the given destination.
 * The pill opens the sheet; the keyword typed there comes back into this component's state and
 * goes into `useDestinationTokens`, whose result is spread into the sheet. A pick goes to the
 * parent, which owns the chosen token.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard} from 'react-native'
import {type Destination, useDestinationTokens} from '@/core/bridge/form/useDestinationTokens'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {createGlobalBottomSheetModal2024} from '@/core/foundation/sheets/globalSheets2024'
import {useBridgeSupportedChains} from '@/core/trade/bridgeLists'
import {TokenPill} from '@/features/tokens/TokenPill'
import {TokenSelectorSheetModal} from '@/features/tokens/TokenSelectorSheetModal'
import {ColumnTitles} from '@/ui/components/ColumnTitles'

/**
 * The fields inherited from `Destination` say where the transfer goes. The component collects them
 * as `destination` and hands them to the token lookup unchanged.
 */
interface BridgeToTokenSelectProps extends Destination {
  token: TokenItem | undefined
  onTokenChange: (token: TokenItem) => void
}

/** The field of the token that is received, with the sheet that it opens. */
export function BridgeToTokenSelect({token, onTokenChange, ...destination}: BridgeToTokenSelectProps) {
  const [visible, setVisible] = useState(false)
  const [keyword, setKeyword] = useState('')
  const tokens = useDestinationTokens(destination, keyword, visible)
  const supportChains = useBridgeSupportedChains()

  function open() {
    Keyboard.dismiss()
    setVisible(true)
  }

  // The first tap reports the token and sets `visible` to false. After the next render a further
  // tap finds false here, so it only closes the sheet again and `onTokenChange` isn't called.
  function pick(picked: TokenItem) {
    // The sheet takes a moment to leave, and a second tap meanwhile must not pick again.
    if (visible) onTokenChange(picked)
    setVisible(false)
  }

  return (
    <>
      <TokenPill testID="token-bridgeTo" token={token} hasPreview onPress={open} />
      <TokenSelectorSheetModal
        {...tokens}
        {...{visible, keyword, supportChains}}
        type="bridgeTo"
        chainServerId={destination.chainId}
        headerTitle={<LiquidityTitles />}
        onSearch={setKeyword}
        onConfirm={pick}
        onCancel={() => setVisible(false)}
      />
    </>
  )
}

/**
 * Column titles of the token list, with an info button that explains liquidity.
 */
function LiquidityTitles() {
  const {t} = useTranslation()

  // Goes through the global sheets, so the explanation needs no state in this component.
  function explainLiquidity() {
    createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      title: t('page.bridge.liquidityTips.title'),
      sections: [{description: t('page.bridge.liquidityTips.description')}],
      bottomSheetModalProps: {snapPoints: [200], enableContentPanningGesture: true, enablePanDownToClose: true},
    })
  }

  return <ColumnTitles left={t('page.bridge.token')} right={t('page.bridge.liquidity')} onInfo={explainLiquidity} />
}
