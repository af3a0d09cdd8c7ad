/*
 * Renders the caller's children and a small info icon as one pressable row that opens a tip with a
 * breakdown of the cost. The tip's lines come from a fixed table, which ties each translated label
 * to a field of the cost record. Nothing is fetched or stored here.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import {formatGasUsdText} from '@/core/foundation/format/amounts'
import {Text} from '@/ui/components/Text'
import {Tip} from '@/ui/components/Tip'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Each pair holds the end of a translation key and the cost field printed after it. maxGas and
 * sendGas both read total_cost, so they show the same amount. The labels double as React keys and
 * have to stay unique.
 */
const LINES = [
  ['estimatedGas', 'estimate_tx_cost'],
  ['maxGas', 'total_cost'],
  ['sendGas', 'total_cost'],
  ['gasCost', 'gas_cost'],
] as const

interface GasAccountCostTipProps {
  cost: GasAccountCheck['gas_account_cost']
  /** Stands before the icon, and opens the tip too. */
  children: ReactNode
  style?: StyleProp<ViewStyle>
}

/** Tells what the gas account is charged for. */
export function GasAccountCostTip({cost, children, style}: GasAccountCostTipProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // A field that is null or undefined is printed as a zero amount, so its line stays in the tip.
  const content = (
    <View style={styles.lines}>
      {LINES.map(([label, part]) => (
        <Text key={label} style={styles.line}>
          {t(`page.signTx.gasAccount.${label}`) + formatGasUsdText(cost[part] ?? 0)}
        </Text>
      ))}
    </View>
  )
  return (
    <Tip
      content={content}
      parentWrapperStyle={style}
      pressableProps={{role: 'button', hitSlop: 0, style: styles.anchor}}
    >
      {children}
      <RcIconInfoCC width={14} height={14} color={colors2024['neutral-foot']} style={styles.icon} />
    </Tip>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  anchor: {flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44},
  icon: {flexShrink: 0},
  lines: {gap: 4, padding: 12},
  line: {...roundedFont(13, '400', 17), color: colors2024['neutral-title-2']},
}))
