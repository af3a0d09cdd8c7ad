/*
 * Exports two gallery sections: one with the small parts of the trade forms and pending
 * transaction rows, the other with popups behind buttons. Both feed real trade components with
 * constant records built from the sample tokens. The first keeps a loading flag that its buttons
 * flip; the second keeps the name of the popup on show. Callbacks that would act on the app show a
 * toast or close the popup instead.
 */
import {useState} from 'react'
import {DEX_LIST} from '@/core/swap/dexCatalogue'
import {BestQuoteLoading} from '@/features/trade/BestQuoteLoading'
import {BridgeSwitchBtn} from '@/features/trade/BridgeSwitchBtn'
import {ExchangeIcon} from '@/features/trade/ExchangeIcon'
import {ExternalSwapBridgeDappTips} from '@/features/trade/ExternalSwapBridgeDappTips'
import {LowCreditModal} from '@/features/trade/LowCreditModal'
import {PendingTxItem} from '@/features/trade/PendingTxItem'
import {QuoteLoading} from '@/features/trade/QuoteLoading'
import {QuoteLogo} from '@/features/trade/QuoteLogo'
import {RecommendFromToken} from '@/features/trade/RecommendFromToken'
import {SendReserveGasPopup} from '@/features/trade/SendReserveGasPopup'
import {SwapBridgeDappPopup} from '@/features/trade/SwapBridgeDappPopup'
import {TwpStepApproveModal} from '@/features/trade/TwpStepApproveModal'
import {useSwapBottomModalTips} from '@/features/trade/useSwapBottomModalTips'
import {Button} from '@/ui/components/Button'
import {toast} from '@/ui/toast/toast'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {SAMPLE_ADDRESS} from '../../samples/sampleAccount'
import {Row, Section} from '../Section'
import {coin, dollar, gasLevels} from './tradeSamples'

/**
 * Common base of the sample rows. Each row adds its own `status` where it is rendered, so one swap
 * record serves as both a success and a failure.
 */
const record = {address: SAMPLE_ADDRESS, hash: '0x01', chainId: 1, createdAt: 0}
const send = {...record, token: dollar, amount: 1234.5678, from: record.address, to: record.address}
const swap = {...record, fromToken: coin, toToken: dollar, fromAmount: 1, toAmount: 2490, slippage: 0.01, dexId: 'odos'}
/**
 * Only the symbol differs from `dollar`: 20 characters, to fill the failed swap's row.
 */
const longNamed = {...dollar, optimized_symbol: 'AVERYLONGTOKENSYMBOL'}

export function TradePieces() {
  // Both switch buttons flip this flag, but only the second button and the quote logo beside it
  // display it.
  const [isLoading, setIsLoading] = useState(true)
  const toggle = () => setIsLoading(!isLoading)
  // Clearing a row only shows a toast. The data are constants, so the row itself stays.
  const host = {clearLocalPendingTxData: () => toast.show('The row goes')}
  return (
    <Section title="Trade pieces">
      <Row>
        {DEX_LIST.map(({id, logo}) => (
          <QuoteLogo key={id} logo={logo} />
        ))}
      </Row>
      <Row>
        <QuoteLogo logo={coin.logo_url} bridgeLogo={DEX_LIST[6]?.logo} isLoading={isLoading} />
        <BridgeSwitchBtn onPress={toggle} />
        <BridgeSwitchBtn onPress={toggle} loading={isLoading} />
        <ExchangeIcon
          leftIcon={<AssetAvatar logo={coin.logo_url} size={30} />}
          rightIcon={<AssetAvatar logo={dollar.logo_url} size={32} />}
        />
      </Row>
      <QuoteLoading />
      <BestQuoteLoading />
      <RecommendFromToken token={dollar} onOk={() => toast.show('Taken')} />
      <ExternalSwapBridgeDappTips />
      <PendingTxItem {...host} type="send" data={{...send, status: 'pending'}} />
      <PendingTxItem {...host} type="swap" data={{...swap, status: 'success'}} />
      <PendingTxItem {...host} type="swap" data={{...swap, toToken: longNamed, status: 'failed'}} />
    </Section>
  )
}

const dapps = [
  {name: 'Sample Exchange', logo: coin.logo_url, url: 'https://www.exchange.example/swap?chain=1'},
  {name: 'A bridge without a logo and with a very long name', logo: '', url: 'https://bridge.example'},
]

/**
 * Each name is at once the button's title, its key and the value that a popup compares with
 * `shown`. `as const` turns the list into a union type, so a comparison left behind after a rename
 * fails to compile.
 */
const POPUPS = ['Reserve gas', 'Low credit', 'Two steps', 'Outside dapps'] as const

export function TradePopups() {
  // A single name, or `undefined` for none, means that at most one of the four popups is visible.
  // The tip is outside this state and opens through its own hook.
  const [shown, setShown] = useState<(typeof POPUPS)[number]>()
  const showTips = useSwapBottomModalTips()
  const close = () => setShown(undefined)
  // The reserve popup gets a balance of 3e14 wei in hex. At a limit of 21,000 gas, the slow level
  // costs 1.89e14 and the normal about 2.59e14, which fit; the fast one costs 3.885e14 and does
  // not. The dapp popup's `openTab` is the toast function, so choosing a link shows a message and
  // leaves the gallery in place.
  return (
    <Section title="Trade popups">
      {POPUPS.map(name => (
        <Button key={name} type="ghost" title={name} onPress={() => setShown(name)} />
      ))}
      <Button type="ghost" title="Tip" onPress={() => showTips('The token must be approved before swapping')} />
      <SendReserveGasPopup
        visible={shown === 'Reserve gas'}
        chain="ETH"
        gasList={gasLevels}
        limit={21_000}
        rawHexBalance={`0x${(3e14).toString(16)}`}
        onGasChange={close}
        onClose={level => {
          close()
          toast.show(`Reserved for ${level?.level}`)
        }}
      />
      <LowCreditModal visible={shown === 'Low credit'} token={dollar} onCancel={close} />
      <TwpStepApproveModal open={shown === 'Two steps'} onConfirm={close} onCancel={close} />
      <SwapBridgeDappPopup visible={shown === 'Outside dapps'} onClose={close} dappList={dapps} openTab={toast.show} />
    </Section>
  )
}
