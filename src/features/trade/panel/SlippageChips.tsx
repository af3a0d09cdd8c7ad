/*
 * Lets the user set the slippage in three ways: automatic, by a preset, or typed. All of them
 * write to the Slippage object passed in, and the marks are read back from that same object, so no
 * choice is kept here. The trade type selects the presets and goes along when typed text is
 * judged.
 */
import {useTranslation} from 'react-i18next'
import {TextInput, View} from 'react-native'
import {
  chooseSlippage,
  SLIPPAGE_RULES,
  type Slippage,
  setSlippageMode,
  type TradeType,
  typedSlippage,
} from '@/core/trade/slippage'
import {allowFontScaling, MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface SlippageChipsProps {
  type: TradeType
  slippage: Slippage
}

/** Automatic, the presets, and a field for any other value. */
export function SlippageChips({type, slippage}: SlippageChipsProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // A preset is marked only while both flags are off. If 0.5 is a preset and the user types 0.5,
  // the custom flag keeps the mark on the field alone. The number is compared as text, so "1" and
  // "1.0" would not match.
  const {slippageState, autoSlippage, isCustomSlippage} = slippage
  return (
    <View style={styles.chips}>
      <Chip title={t('page.swap.Auto')} isChosen={autoSlippage} onPress={() => setSlippageMode(slippage, 'auto')} />
      {SLIPPAGE_RULES[type].presets.map(preset => (
        <Chip
          key={preset}
          title={`${preset}%`}
          isChosen={!autoSlippage && !isCustomSlippage && slippageState === preset}
          onPress={() => chooseSlippage(slippage, preset)}
        />
      ))}
      <SlippageField type={type} slippage={slippage} />
    </View>
  )
}

/**
 * Works as a radio button without state of its own: pressing a chip that is already chosen calls
 * `onPress` again.
 */
function Chip({title, isChosen, onPress}: {title: string; isChosen: boolean; onPress: () => void}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.chip, isChosen && styles.chosen]}
    >
      <Text style={styles.text}>{title}</Text>
    </TouchableView>
  )
}

/**
 * Shows `slippageState` in any mode, so choosing a preset changes the number in the field too,
 * while the mark follows the custom flag alone.
 */
function SlippageField({type, slippage}: SlippageChipsProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})

  // The mode changes before the text is judged, so even refused input leaves the slippage in
  // custom mode.
  function takeText(typed: string) {
    setSlippageMode(slippage, 'custom')
    const text = typedSlippage(type, typed)
    // Refused text is undefined and is not stored; as the field is controlled by `slippageState`,
    // it falls back to the last accepted text. The test is not for falsiness, so an empty string,
    // if that is the answer, is stored and the field can be cleared.
    if (text !== undefined) slippage.setSlippage(text)
  }

  return (
    <View style={[styles.chip, styles.field, slippage.isCustomSlippage && styles.chosen]}>
      <TextInput
        aria-label={t('page.swap.slippage-tolerance')}
        inputMode="decimal"
        placeholder="0.1"
        placeholderTextColor={colors2024['neutral-foot']}
        allowFontScaling={allowFontScaling}
        maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
        value={slippage.slippageState}
        // A field that kept its focus while a chip was chosen hears only of the touch.
        onPressIn={() => setSlippageMode(slippage, 'custom')}
        onFocus={() => setSlippageMode(slippage, 'custom')}
        onChangeText={takeText}
        style={[styles.text, styles.input]}
      />
      <Text style={styles.text}>%</Text>
    </View>
  )
}

/**
 * Unchosen chips carry a transparent border, so choosing one changes colours without moving its
 * neighbours. The input's height of 42 and two borders of 1 add up to the chip's 44.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  chips: {flexDirection: 'row', gap: 8},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 56,
    minHeight: 44,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: 'transparent',
    backgroundColor: colors2024['neutral-bg-2'],
  },
  chosen: {borderColor: colors2024['brand-default'], backgroundColor: colors2024['brand-light-1']},
  field: {flex: 1},
  text: {...roundedFont(14, '700'), color: colors2024['neutral-title-1']},
  input: {flex: 1, minWidth: 0, height: 42, padding: 0, outlineStyle: 'solid', outlineWidth: 0},
}))
