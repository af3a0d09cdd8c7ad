/*
 * Puts the token pickers for sending, swapping and bridging side by side, with a numeric input and
 * the token information popup. Each picker keeps its own token, so choosing in one does not affect
 * the others. The first three select through `TokenSelect`; the bridge one joins the pill and the
 * sheet by hand over a fixed list.
 */
import {useState} from 'react'
import {useFallbackAccount} from '@/core/accounts/list/useFallbackAccount'
import {ScreenSceneAccountContext} from '@/core/accounts/scenes/ScreenSceneAccountContext'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'
import {TokenInfoPopup} from '@/features/tokens/TokenInfoPopup'
import {TokenPill} from '@/features/tokens/TokenPill'
import {TokenSelect} from '@/features/tokens/TokenSelect'
import {TokenSelectorSheetModal} from '@/features/tokens/TokenSelectorSheetModal'
import {NumericInput} from '@/ui/components/NumericInput'
import {Text} from '@/ui/components/Text'
import {Row, Section} from '../Section'

/**
 * Supplied only around the `swapFrom` field, so that field alone reads this scene from the
 * context.
 */
const MULTI_SWAP = {forScene: 'MakeTransactionAbout', ofScreen: 'MultiSwap', sceneScreenRenderId: ''} as const

/**
 * Covers the three volume levels and one pinned token. BNB sits on another chain than the one
 * `Destination` declares as supported, so the list holds a token outside it.
 */
const DESTINATIONS: SelectorToken[] = [
  {...tokenOf('PUSD'), trade_volume_level: 'high', isPined: true},
  {...tokenOf('LEAF'), trade_volume_level: 'low'},
  {...tokenOf('BNB', {chain: 'bsc'}), trade_volume_level: 'medium'},
]

export function TokenSelectors() {
  const [amount, setAmount] = useState('')
  return (
    <Section title="Token selectors">
      <Field type="send" chainId="" />
      <ScreenSceneAccountContext value={MULTI_SWAP}>
        <Field type="swapFrom" chainId="eth" />
      </ScreenSceneAccountContext>
      <Field type="swapTo" chainId="eth" />
      <Destination />
      <NumericInput aria-label="Amount" placeholder="At most 100" max={100} value={amount} onChangeText={setAmount} />
      <TokenInfoPopup />
    </Section>
  )
}

/**
 * The label beside the picker names the owner once the chosen token carries one; until then it
 * shows just the type. Only `swapTo` asks for the swap token list.
 */
function Field({type, chainId}: {type: 'send' | 'swapFrom' | 'swapTo'; chainId: string}) {
  const account = useFallbackAccount()
  const [token, setToken] = useState<SelectorToken>()
  return (
    <Row>
      <TokenSelect
        type={type}
        chainId={chainId}
        accountInScreen={account}
        useSwapTokenList={type === 'swapTo'}
        token={token}
        onTokenChange={setToken}
      />
      <Text>{token?.ownerAccount ? `${type}: ${token.chain} of ${token.ownerAccount.aliasName}` : type}</Text>
    </Row>
  )
}

function Destination() {
  const [token, setToken] = useState<SelectorToken>()
  const [visible, setVisible] = useState(false)
  const [keyword, setKeyword] = useState('')
  // The search is done here, not in the sheet: the typed keyword is upper-cased and matched within
  // the symbol, so "ea" finds LEAF. An empty keyword keeps the whole list.
  return (
    <Row>
      <TokenPill testID="token-bridgeTo" token={token} onPress={() => setVisible(true)} />
      <Text>bridgeTo</Text>
      <TokenSelectorSheetModal
        type="bridgeTo"
        visible={visible}
        list={DESTINATIONS.filter(({symbol}) => symbol.includes(keyword.toUpperCase()))}
        supportChains={['ETH']}
        onSearch={setKeyword}
        onConfirm={picked => {
          // A pick stores the token and closes the sheet; cancelling closes it and keeps the
          // earlier token.
          setToken(picked)
          setVisible(false)
        }}
        onCancel={() => setVisible(false)}
      />
    </Row>
  )
}
