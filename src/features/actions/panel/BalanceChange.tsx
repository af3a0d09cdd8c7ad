/*
 * Decides what to tell about a simulated balance change and draws it under a divider. The wrapper
 * shows nothing, a notice that simulation is not supported, a notice that the change could not be
 * fetched, or the full list of moves. All of these share one block with a title and an optional
 * total, and results are stated in lines with a tick or a warning icon.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {KeyringAccount} from '@/core/accounts/Account'
import {balanceMovesOf, isBalanceChangeShown, usdChangeText} from '@/core/actions/balanceChange'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {BalanceChange as BalanceChangeRecord} from '@/core/foundation/api/records/transactions'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {Text} from '@/ui/components/Text'
import {RcIconTickCC, RcIconWarningCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Divide} from '../tables'
import {BalanceMoveRow} from './BalanceMoveRow'

/**
 * Prefix of the translation keys used in this block.
 */
const TEXTS = 'page.signTx.balanceChange'

interface BalanceChangeWrapperProps {
  data: ParsedActionData | undefined
  balanceChange?: BalanceChangeRecord
  preExecSuccess?: boolean
  /**
   * Only 'v0' and 'v1' are treated specially. Any other value, or none, leads to the full list.
   */
  preExecVersion?: string
  account: KeyringAccount
}

/** The balance change of an action, where it is worth showing. */
export function BalanceChangeWrapper(props: BalanceChangeWrapperProps) {
  const {data, balanceChange, preExecSuccess, preExecVersion, account} = props
  // Comes before the version checks, so even the notice for 'v0' is left out when there is no
  // record or the change is not worth showing.
  if (!balanceChange || !isBalanceChangeShown(data, balanceChange, preExecSuccess)) return null
  if (preExecVersion === 'v0') return <SimulationNotSupported />
  // For 'v1' an error replaces the whole list. For other versions the error is drawn as a line
  // above the moves.
  if (preExecVersion === 'v1' && balanceChange.error) return <ChangeNotFetched success={balanceChange.success} />
  return <BalanceChange data={balanceChange} account={account} />
}

/**
 * Needs no record, so it can also be used where there is none.
 */
export function SimulationNotSupported() {
  const {t} = useTranslation()
  return <Block title={t(`${TEXTS}.notSupport`)} />
}

/**
 * The title follows `success`, while the warning line below is the same in both cases.
 */
function ChangeNotFetched({success}: {success: boolean}) {
  const {t} = useTranslation()
  return (
    <Block title={t(success ? `${TEXTS}.successTitle` : `${TEXTS}.failedTitle`)}>
      <Outcome isFailure text={t(`${TEXTS}.errorTitle`)} />
    </Block>
  )
}

function BalanceChange({data, account}: {data: BalanceChangeRecord; account: KeyringAccount}) {
  const {t} = useTranslation()
  const {success, error} = data
  const moves = balanceMovesOf(data)
  // Compared with undefined so that a code of 0 is kept and gives ' #0'.
  const code = error?.code === undefined ? '' : ` #${error.code}`
  // The message 'reverted' with code 3 reads ' (reverted #3)', and without a code ' (reverted)'.
  // When both are missing the text stays empty, so no bare brackets follow the headline.
  const reason = error && (error.msg || code) ? ` (${isolateDirection(error.msg)}${code})` : ''
  // The tick line needs success without moves, and the warning line needs an error or no success.
  // Moves are listed whatever the outcome, so a failure does not hide them.
  return (
    <Block title={t(`${TEXTS}.successTitle`)} total={usdChangeText(data)}>
      {success && moves.length === 0 && <Outcome text={t(`${TEXTS}.noBalanceChange`)} />}
      {(error || !success) && <Outcome isFailure headline={t(`${TEXTS}.failedTitle`)} text={reason} />}
      {moves.map(move => (
        <BalanceMoveRow key={move.key} move={move} account={account} />
      ))}
    </Block>
  )
}

/**
 * An empty `total` is turned into null, because React Native does not take bare strings outside a
 * Text.
 */
function Block({title, total, children}: {title: string; total?: string; children?: ReactNode}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <>
      <Divide />
      <View style={styles.block}>
        <View style={styles.line}>
          <Text style={styles.title}>{title}</Text>
          {total ? <Text style={styles.total}>{total}</Text> : null}
        </View>
        {children}
      </View>
    </>
  )
}

/**
 * The headline is nested in the outer text, so it keeps its own bold style while the reason runs
 * on in the same paragraph.
 */
function Outcome({headline, text, isFailure}: {headline?: string; text: string; isFailure?: boolean}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const Icon = isFailure ? RcIconWarningCC : RcIconTickCC
  return (
    <View style={styles.line}>
      <Icon width={18} height={18} color={colors[isFailure ? 'orange-default' : 'neutral-foot']} />
      <Text style={styles.outcome}>
        {headline ? <Text style={styles.failure}>{headline}</Text> : null}
        {text}
      </Text>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  block: {gap: 12, paddingHorizontal: 16, paddingVertical: 14},
  line: {flexDirection: 'row', gap: 8},
  title: {...roundedFont(14, '500', 18), flexGrow: 1, color: colors['neutral-title-1']},
  total: {...roundedFont(14, '400', 18), flexShrink: 1, color: colors['neutral-body']},
  outcome: {...roundedFont(14, '500', 18), flex: 1, color: colors['neutral-body']},
  failure: {...roundedFont(14, '700', 18), color: colors['orange-default']},
}))
