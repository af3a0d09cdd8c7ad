import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {formatTokenAmount} from '@/core/foundation/format/amounts'
import {isolateDirection} from '@/core/foundation/format/isolateDirection'
import {getTokenSymbol} from '@/core/foundation/tokens/getTokenSymbol'
import type {ChangedToken} from '@/core/history/tokenChanges'
import {HistoryAmount, HistoryRow} from '@/features/tokens/HistoryRow'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getRowTextStyles} from './rows/getRowTextStyles'
import {HistoryCard, type HistoryCardProps} from './rows/HistoryCard'
import {TxStatusItem} from './TxStatusItem'

interface CommonHistoryItemProps extends HistoryCardProps {
  icon: ReactNode
  title: string
  subTitle?: ReactNode
  isPending?: boolean
  isFailed?: boolean
  /** The upper line, in green. */
  payTokenAmount: string
  /** The lower line. A text is drawn in red. */
  receiveTokenAmount?: ReactNode
  /** In place of the two lines. */
  rightContainer?: ReactNode
}

/** The row of an order: a purchase, a swap or a bridge. */
export function CommonHistoryItem({
  icon,
  title,
  subTitle,
  isPending,
  isFailed,
  onPress,
  style,
  ...right
}: CommonHistoryItemProps) {
  const {styles: texts} = useTheme2024({getStyle: getRowTextStyles})
  const {rightContainer, payTokenAmount, receiveTokenAmount: lower} = right
  const isUnsettled = isPending || isFailed
  const faded = isUnsettled && styles.faded
  const lowerAmount = typeof lower === 'string' ? <HistoryAmount look={texts.red} text={lower} /> : lower
  return (
    <HistoryCard onPress={onPress} style={style}>
      <HistoryRow
        picture={icon}
        title={title}
        mark={
          isUnsettled && <TxStatusItem status={isFailed ? 0 : 1} isPending={isPending && !isFailed} turnTime={2000} />
        }
        subTitle={subTitle}
        upper={
          rightContainer ?? (
            <View style={faded}>
              <HistoryAmount look={texts.green} text={payTokenAmount} />
            </View>
          )
        }
        lower={!rightContainer && <View style={faded}>{lowerAmount}</View>}
      />
    </HistoryCard>
  )
}

export function getTokenAmountText({amount = 0, token}: {amount?: number | string; token?: ChangedToken}): string {
  return `${formatTokenAmount(amount)} ${isolateDirection(getTokenSymbol(token))}`
}

const styles = StyleSheet.create({faded: {opacity: 0.3}})
