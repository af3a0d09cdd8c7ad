/*
 * Draws dollar amounts as a row of radio tiles, with a label above and an error below. The plain
 * row keeps no choice of its own: it marks the amount it is given and reports the one that is
 * pressed. The token variant wraps that row, feeds it the presets and the state of the deposit
 * form, and adds a text field as one more tile. There the mark sits either on a preset or on the
 * field, depending on whether a preset is set.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {MAX_DEPOSIT, PRESET_AMOUNTS} from '@/core/gasAccount/deposit/depositRules'
import type {DepositAmount} from '@/core/gasAccount/deposit/useDepositForm'
import {SheetTextInput} from '@/platform/sheetTextInput'
import {SpokenText} from '@/ui/components/SpokenText'
import {allowFontScaling, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getSheetStyles} from '../parts/sheetStyles'

interface AmountTilesProps {
  /** Dollars. */
  amounts: readonly number[]
  /**
   * Compared by value with the amounts; undefined, or a number that is not among them, leaves the
   * tiles unmarked.
   */
  chosen: number | undefined
  onChoose: (amount: number) => void
  error?: string | undefined
  /** One more tile. */
  children?: ReactNode
}

/**
 * Children land in the same flex row as the tiles, so a child needs the tile style to get an equal
 * share of the width.
 */
export function AmountTiles({amounts, chosen, onChoose, error, children}: AmountTilesProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {styles: sheet} = useTheme2024({getStyle: getSheetStyles})
  return (
    <View style={sheet.group}>
      <Text style={sheet.label}>{t('page.gasAccount.depositPopup.amount')}</Text>
      <View style={styles.tiles}>
        {amounts.map(amount => (
          <TouchableView
            key={amount}
            role="radio"
            aria-checked={amount === chosen}
            onPress={() => onChoose(amount)}
            style={[styles.tile, amount === chosen && styles.chosen]}
          >
            <Text style={styles.amount}>{`$${amount}`}</Text>
          </TouchableView>
        ))}
        {children}
      </View>
      {error ? <SpokenText style={sheet.error}>{error}</SpokenText> : null}
    </View>
  )
}

/** The presets of a deposit by token, and a field for any other amount. */
export function TokenAmountTiles({amount}: {amount: DepositAmount}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // `error` is the last part of a translation key, not a text to show. Without one `errorText` is
  // falsy, and neither the red border nor the error line appears.
  const {preset, setPreset, error} = amount
  const errorText = error && t(`page.gasAccount.depositPopup.${error}`)
  return (
    <AmountTiles amounts={PRESET_AMOUNTS} chosen={preset} onChoose={setPreset} error={errorText}>
      <View style={[styles.tile, !preset && styles.chosen, error && styles.wrong]}>
        <SheetTextInput
          aria-label={t('page.gasAccount.depositPopup.amount')}
          allowFontScaling={allowFontScaling}
          keyboardType="number-pad"
          placeholder={`$1-${MAX_DEPOSIT}`}
          placeholderTextColor={colors2024['neutral-body']}
          value={amount.customText}
          onFocus={() => setPreset(undefined)}
          onChangeText={typed => {
            // The field keeps the focus while a preset is pressed.
            setPreset(undefined)
            // The number pad does not keep pasted letters out, and nothing is filtered here: the
            // form gets the raw text, and its verdict comes back as `error`.
            amount.setCustomText(typed)
          }}
          style={[styles.amount, styles.input]}
        />
      </View>
    </AmountTiles>
  )
}

/**
 * The transparent border holds its place from the start, so a tile that is chosen or wrong changes
 * colour without changing size. In the field's style list `wrong` comes after `chosen`, so red
 * wins when both apply.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  tiles: {flexDirection: 'row', gap: 10},
  tile: {
    flex: 1,
    height: 60,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: 'transparent',
    backgroundColor: colors2024['neutral-bg-2'],
  },
  chosen: {borderColor: colors2024['brand-default'], backgroundColor: colors2024['brand-light-1']},
  wrong: {borderColor: colors2024['red-default']},
  amount: {...roundedFont(18, '700', 22), textAlign: 'center', color: colors2024['neutral-title-1']},
  input: {width: '100%', height: '100%', padding: 0, outlineWidth: 0, outlineStyle: 'solid'},
}))
