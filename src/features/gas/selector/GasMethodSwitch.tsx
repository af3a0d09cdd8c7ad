/*
 * Draws two icon buttons as one radio group and reports which payment method was pressed. It holds
 * no selection itself: `value` decides which button is checked and coloured, so a press shows only
 * once the parent passes the new method back. The method names tie the pieces together, as they
 * serve as React key, as index into `REACH` and as argument of `onChange`.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {GasMethod} from '@/core/gasAccount/useGasAccountTxsCheck'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {GasAccountIcon, GasIcon} from '../gasIcons'

/** Each button takes presses in 44 by 44 points, on the side away from its neighbour. */
const REACH = {native: {top: 8, bottom: 8, left: 10}, gasAccount: {top: 8, bottom: 8, right: 10}}

interface GasMethodSwitchProps {
  chain: Chain
  value: GasMethod
  disabled?: boolean
  /**
   * Without it a press does nothing. It also runs when the method that is already checked is
   * pressed.
   */
  onChange?: (method: GasMethod) => void
}

/** Whether the chain's own token or the gas account pays. */
export function GasMethodSwitch({chain, value, disabled, onChange}: GasMethodSwitchProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const names = {tokenName: chain.nativeTokenSymbol, chainName: chain.name}
  // `as const` keeps the method names as literal types, which indexing `REACH` and calling
  // `onChange` rely on.
  const methods = [
    {method: 'native', Icon: GasIcon, label: t('page.signTx.nativeTokenForGas', names)},
    {method: 'gasAccount', Icon: GasAccountIcon, label: t('page.signTx.gasAccountForGas')},
  ] as const

  return (
    <View role="radiogroup" aria-label={t('page.signTx.gasSelectorTitle')} style={styles.track}>
      {methods.map(({method, Icon, label}) => (
        <TouchableView
          key={method}
          role="radio"
          aria-label={label}
          aria-checked={method === value}
          disabled={disabled}
          hitSlop={REACH[method]}
          onPress={() => onChange?.(method)}
          style={[styles.method, method === value && styles.active]}
        >
          <Icon color={colors2024[method === value ? 'neutral-InvertHighlight' : 'neutral-foot']} />
        </TouchableView>
      ))}
    </View>
  )
}

/**
 * The size of `method` and the values in `REACH` belong together: 34 + 10 = 44 across and 28 + 8 +
 * 8 = 44 down. Change one and the other must follow.
 */
const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  track: {flexDirection: 'row', padding: 2, borderRadius: 8, backgroundColor: colors['neutral-card-2']},
  method: {width: 34, height: 28, borderRadius: 6, alignItems: 'center', justifyContent: 'center'},
  active: {backgroundColor: colors2024['brand-default']},
}))
