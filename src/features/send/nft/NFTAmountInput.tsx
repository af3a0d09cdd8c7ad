/*
 * Lets the person choose a count with minus, plus or the keyboard. The caller owns the number:
 * each way of changing it ends in `onChange`, and the new `value` comes back as a prop. The only
 * local state is whether the tip about the upper limit is open.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {NFTItem} from '@/core/foundation/api/records/nfts'
import {coerceInteger} from '@/core/foundation/format/coerceNumber'
import {NumericInput} from '@/ui/components/NumericInput'
import {Tip} from '@/ui/components/Tip'
import {TouchableView} from '@/ui/components/TouchableView'
import {useSwitch} from '@/ui/hooks/useSwitch'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Made once for the module. Icons created during a render would be new component types each time,
 * and React would remount them.
 */
const SIGNS = {minus: glyphIcon('minus', {size: 16}), plus: glyphIcon('plus', {size: 16})}

export interface NFTAmountInputProps {
  nftItem: NFTItem
  value: number
  onChange: (count: number) => void
}

/** Counts from none to all that the sender holds. At the top, plus tells why it goes no further. */
export function NFTAmountInput({nftItem: {amount, is_erc1155}, value, onChange}: NFTAmountInputProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const tip = useSwitch()
  // A missing or zero amount still allows one: undefined gives 1, and 5 gives 5.
  const max = Math.max(amount || 0, 1)
  const canAdd = value < max
  const limit = is_erc1155
    ? t('component.NFTNumberInput.erc1155Tips', {amount})
    : t('component.NFTNumberInput.erc721Tips')
  // Minus stops at zero. The field grows by 11 for each digit but is never narrower than 44, so
  // one to four digits take 44 and five take 55. At the limit, plus swaps its action for opening
  // the tip, which is why it must stay pressable.
  return (
    <View style={styles.row}>
      <Step sign="minus" isPossible={value > 0} onPress={() => onChange(Math.max(value - 1, 0))} />
      <NumericInput
        aria-label={t('page.sendNFT.SendAmount')}
        value={String(value)}
        onChangeText={text => onChange(coerceInteger(text))}
        min={0}
        max={max}
        maxLength={8}
        style={[styles.field, {width: Math.max(44, 11 * String(value).length)}]}
      />
      <Tip content={limit} isVisible={tip.on} onClose={tip.turnOff}>
        <Step sign="plus" isPossible={canAdd} onPress={canAdd ? () => onChange(value + 1) : tip.turnOn} />
      </Tip>
    </View>
  )
}

/**
 * `isPossible` only changes the colour and does not disable the press. The caller has to pass an
 * `onPress` that is harmless at the limit.
 */
function Step({sign, isPossible, onPress}: {sign: keyof typeof SIGNS; isPossible: boolean; onPress: () => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const Sign = SIGNS[sign]
  return (
    <TouchableView aria-label={t(`component.NFTNumberInput.${sign}`)} hitSlop={6} onPress={onPress} style={styles.step}>
      <Sign color={colors2024[isPossible ? 'neutral-title-1' : 'neutral-line']} />
    </TouchableView>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 6},
  step: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: colors2024['neutral-bg-2'],
  },
  field: {...roundedFont(16, '700', 20), height: 44, padding: 0, textAlign: 'center'},
}))
