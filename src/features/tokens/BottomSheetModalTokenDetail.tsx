/*
 * Shows one token in a bottom sheet that opens and closes with the `token` prop. The outer
 * component controls the sheet, and the inner one exists only while there is a token, so balance
 * and list state are read only then. Closing runs one way: the buttons ask the sheet to close, the
 * sheet reports its dismissal, and the host clears the token. A reload of the history also reloads
 * the balance above it.
 */
import {StyleSheet} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {Account} from '@/core/accounts/Account'
import {isTestnet} from '@/core/foundation/chains/findChain'
import type {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'
import {useHeldToken} from '@/core/portfolio/tokens/useHeldToken'
import {useManageTokenList} from '@/core/portfolio/tokens/useManageTokenList'
import {AppBottomSheetModal} from '@/ui/sheets/AppBottomSheetModal'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {BottomSheetHandlableView} from '@/ui/sheets/BottomSheetHandlableView'
import {useControlledSheet} from '@/ui/sheets/useControlledSheet'
import {OperationButtons} from './detail/OperationButtons'
import {TOKEN_DETAIL_HISTORY_SIZES as SIZES} from './detail/sizes'
import {SkeletonTokenDetailHeader} from './detail/skeletons'
import {TokenListNote} from './detail/TokenListNote'
import {TokenHistoryList} from './TokenHistoryList'
import {TokenSummary} from './TokenSummary'

interface TokenDetailOptions {
  /** Whose balance and history are shown. */
  address?: Account | null
  /**
   * Wins over every other condition, for hosts from which the user must not start a transaction.
   */
  hideOperationButtons?: boolean
  /** Becomes the account that sends or swaps. Without it the present one stays. */
  nextTxRedirectAccount?: Account | null
}

interface BottomSheetModalTokenDetailProps extends TokenDetailOptions {
  /** The sheet is open while there is one. */
  token: DisplayedToken | null
  /** Called once the sheet is gone, whichever way. The host must then clear the token. */
  onDismiss: () => void
}

/** One token as an account holds it: its balance, what can be done with it, and its transactions. */
export function BottomSheetModalTokenDetail({token, onDismiss, ...options}: BottomSheetModalTokenDetailProps) {
  // Only whether there is a token matters to the sheet. Going from one token to another keeps it
  // open, and the `key` on `TokenDetail` mounts the content anew, so no state of the former token
  // is carried over.
  const sheet = useControlledSheet(token !== null)
  return (
    <AppBottomSheetModal
      ref={sheet}
      snapPoints={[`${SIZES.sheetModalHorizontalPercentage * 100}%`]}
      enableContentPanningGesture={false}
      onDismiss={onDismiss}
    >
      {token && <TokenDetail key={token.id} token={token} onLeave={() => sheet.current?.close()} {...options} />}
    </AppBottomSheetModal>
  )
}

function TokenDetail(props: TokenDetailOptions & {token: DisplayedToken; onLeave: () => void}) {
  // `redirect` is what remains: `nextTxRedirectAccount` and `onLeave`. Both go to
  // `OperationButtons` unchanged, so an option added to `TokenDetailOptions` lands there too
  // unless it is taken out here.
  const {token, address: account, hideOperationButtons, ...redirect} = props
  const {bottom} = useSafeAreaInsets()
  const balance = useHeldToken(account?.address, token)
  const {isAdded, setIsAdded} = useManageTokenList(token)
  // A core token, one the user has added, or one on a testnet gets the buttons. For any other
  // token they are missing until it is added through the note in the summary, which makes
  // `isAdded` true and brings them in.
  const hasButtons = !hideOperationButtons && (token.is_core || isAdded || isTestnet(token.chain))

  // The summary stays above the list, while the buttons are the list's header and scroll with it.
  // During loading a skeleton replaces the summary, and the buttons are already in place but
  // disabled, so the history does not jump when the balance arrives.
  return (
    <AutoLockView style={[styles.content, {paddingBottom: bottom}]}>
      <BottomSheetHandlableView style={styles.header}>
        {balance.isLoading ? (
          <SkeletonTokenDetailHeader />
        ) : (
          <TokenSummary token={balance.heldToken} isBalanceUnknown={balance.isUnknown} linksToExplorer>
            <TokenListNote token={token} isAdded={isAdded} setIsAdded={setIsAdded} />
          </TokenSummary>
        )}
      </BottomSheetHandlableView>
      <TokenHistoryList
        address={account?.address}
        token={token}
        onReload={balance.reload}
        header={
          hasButtons ? (
            <OperationButtons token={token} account={account} disabled={balance.isLoading} {...redirect} />
          ) : null
        }
      />
    </AutoLockView>
  )
}

/**
 * `flex: 1` gives the content the full height of the sheet, so the list has a bounded space to
 * scroll in.
 */
const styles = StyleSheet.create({
  content: {flex: 1, paddingTop: SIZES.containerPt},
  header: {paddingHorizontal: SIZES.horizontalPadding},
})
