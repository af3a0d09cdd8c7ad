/*
 * Offers swap, send and receive for one token and opens the matching screen. The token's chain
 * decides which buttons work: if it is not found, none does, and swap also needs it among the
 * supported swap chains. A press first calls the owner's leave callback, then switches the scene's
 * account where that is asked for, and navigates last.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {Account} from '@/core/accounts/Account'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {useSendRoutes} from '@/core/recipients/useSendRoutes'
import {SWAP_SUPPORT_CHAINS} from '@/core/trade/dexes'
import {Button} from '@/ui/classic/Button'
import {Tip} from '@/ui/components/Tip'
import {useAction} from '@/ui/hooks/useAction'
import {TOKEN_DETAIL_HISTORY_SIZES as SIZES} from './sizes'

/**
 * Sets the order of the buttons and the type below. Each entry is also the end of a translation
 * key, so a new one needs its text. It needs a branch in `open` too, where whatever is neither
 * receive nor send goes to swap.
 */
const OPERATIONS = ['swap', 'send', 'receive'] as const
type Operation = (typeof OPERATIONS)[number]

interface OperationButtonsProps {
  token: DisplayedToken
  account?: Account | null
  /**
   * The account that the transaction scene is switched to before send or swap. Without it the
   * scene's account is left as it is.
   */
  nextTxRedirectAccount?: Account | null
  disabled: boolean
  /** Before the next screen opens. */
  onLeave: () => void
}

export function OperationButtons({token, account, nextTxRedirectAccount, disabled, onLeave}: OperationButtonsProps) {
  const {t} = useTranslation()
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  const {navigateToSendPolyScreen} = useSendRoutes()
  const chainEnum = useFindChain({serverId: token.chain})?.enum
  // For a chain that is not known the next screen would offer Ethereum.
  const isSupported = (operation: Operation) =>
    chainEnum !== undefined && (operation !== 'swap' || SWAP_SUPPORT_CHAINS.includes(chainEnum))

  async function open(operation: Operation) {
    onLeave()
    if (operation === 'receive') {
      // Receive carries the account in its own params and so returns before the scene is switched.
      // Without an account no screen opens.
      const params = account && {chainEnum, tokenSymbol: token.symbol, account}
      if (params) naviPush(RootNames.StackTransaction, {screen: RootNames.Receive, params})
      return
    }
    // Awaited, so that the switch is done before the next screen opens. If it fails, the
    // navigation below is not reached.
    if (nextTxRedirectAccount) await switchSceneCurrentAccount('MakeTransactionAbout', nextTxRedirectAccount)
    const params = {chainEnum, tokenId: token._tokenId}
    if (operation === 'send') navigateToSendPolyScreen(true, params)
    else naviPush(RootNames.StackTransaction, {screen: RootNames.Swap, params})
  }
  // The three buttons share this one action and pass it their operation.
  const {run} = useAction(open, {once: true})

  return (
    <View style={styles.row}>
      {OPERATIONS.map(operation => (
        <Tip
          key={operation}
          content={t('page.dashboard.tokenDetail.notSupported')}
          noPressable={isSupported(operation)}
          parentWrapperStyle={styles.cell}
        >
          <Button
            title={t(`page.dashboard.tokenDetail.${operation}`)}
            ghost={operation !== 'swap'}
            disabled={disabled || !isSupported(operation)}
            onPress={() => run(operation)}
            height={SIZES.opButtonHeight}
            hitSlop={2}
            containerStyle={styles.button}
            titleStyle={styles.title}
          />
        </Tip>
      ))}
    </View>
  )
}

/**
 * The cell style goes to the wrapper of each tip, and its equal flex gives the three buttons the
 * same width.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: SIZES.buttonGap, paddingTop: 2, marginBottom: SIZES.buttonGap},
  cell: {flex: 1},
  button: {overflow: 'visible'},
  title: {fontSize: 15, fontWeight: '600'},
})
