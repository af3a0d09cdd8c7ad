/*
 * Lays out the gas levels as equal cards, where the custom level gets a card with a text field and
 * the others a fixed price and time. The selection and the typed price belong to the parent, and
 * the cards only report presses and text. For the custom card, focus and selection drive each
 * other: focusing the field selects the card, and a card that becomes selected focuses its field.
 * A card that loses the selection blurs it, which also ends the typing.
 */
import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {type TextInput, View} from 'react-native'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {calcGasEstimated} from '@/core/foundation/format/time'
import {weiToGwei} from '@/core/gas/units'
import {SheetTextInput} from '@/platform/sheetTextInput'
import {Skeleton} from '@/ui/components/Skeleton'
import {allowFontScaling, MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getGasLevelI18nKey} from '../gasLevels'

const FOCUS_DELAY_MS = 50

interface GasSelectContainerProps {
  gasList: readonly GasLevel[]
  selectedLevel: string
  /**
   * Has to bear repeated calls with the same level, because the custom card calls it on every
   * focus of its field, even when it is already selected.
   */
  panelSelection: (level: GasLevel) => void
  /** Gwei, as typed. */
  customGas: string
  handleCustomGasChange: (text: string) => void
  /**
   * Swaps only the custom card's time for a skeleton. The other cards carry their own estimates.
   */
  isLoadingGas: boolean
  /** Seconds, if the market tells them. */
  customGasEstimated: number | undefined
}

/** A card for each gas level, side by side. */
export function GasSelectContainer(props: GasSelectContainerProps) {
  const {gasList, selectedLevel, panelSelection} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.cards}>
      {gasList.map(gas =>
        gas.level === 'custom' ? (
          <CustomCard key={gas.level} {...props} onChoose={() => panelSelection(gas)} />
        ) : (
          <TouchableView
            key={gas.level}
            role="radio"
            aria-checked={gas.level === selectedLevel}
            onPress={() => panelSelection(gas)}
            style={[styles.card, gas.level === selectedLevel && styles.chosen]}
          >
            <Text style={styles.label}>{t(getGasLevelI18nKey(gas.level))}</Text>
            <View style={styles.middle}>
              <Price gwei={weiToGwei(gas.price)} />
            </View>
            <Text style={styles.label}>{calcGasEstimated(gas.estimated_seconds, t)}</Text>
          </TouchableView>
        ),
      )}
    </View>
  )
}

/**
 * Shrinks long prices to fit the narrow card: "123.456" has 7 characters and keeps size 16, while
 * "1234.567" has 8 and drops to 11. The custom field follows the same limit.
 */
function Price({gwei}: {gwei: string}) {
  const {styles} = useTheme2024({getStyle})
  return <Text style={[styles.price, gwei.length > 7 && styles.longPrice]}>{gwei}</Text>
}

/**
 * A press on the card merely focuses the field, and `onFocus` then makes the choice, so a press on
 * the card and one straight on the field take the same path.
 */
function CustomCard(props: GasSelectContainerProps & {onChoose: () => void}) {
  const {selectedLevel, customGas, handleCustomGasChange, isLoadingGas, customGasEstimated, onChoose} = props
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const field = useRef<Pick<TextInput, 'focus' | 'blur'>>(null)
  const isChosen = selectedLevel === 'custom'

  // Also runs on mount, so a form that opens with the custom level chosen focuses the field after
  // the delay. The cleanup cancels a pending focus when another card is chosen or the card
  // unmounts; otherwise the late focus would select the custom level again through `onFocus`.
  useEffect(() => {
    if (!isChosen) return field.current?.blur()
    const timer = setTimeout(() => field.current?.focus(), FOCUS_DELAY_MS)
    return () => clearTimeout(timer)
  }, [isChosen])

  // The field is what screen readers and keyboards reach. The card around it only makes it a larger target.
  return (
    <TouchableView
      role="none"
      accessible={false}
      tabIndex={-1}
      activeOpacity={1}
      onPress={() => field.current?.focus()}
      style={[styles.card, isChosen && styles.chosen]}
    >
      <Text style={styles.label}>{t(getGasLevelI18nKey('custom'))}</Text>
      <SheetTextInput
        ref={(mounted: TextInput | null | undefined) => {
          // Turns undefined into null, so that the ref holds either a mounted field or null.
          field.current = mounted ?? null
        }}
        aria-label={t('page.signTx.gasPriceTitle')}
        value={customGas}
        onChangeText={handleCustomGasChange}
        onFocus={onChoose}
        placeholder={isChosen ? '0' : '-'}
        placeholderTextColor={colors2024['neutral-foot']}
        inputMode="decimal"
        maxLength={20}
        selectTextOnFocus
        allowFontScaling={allowFontScaling}
        maxFontSizeMultiplier={MAX_SCALE_IN_BOX}
        style={[styles.price, customGas.length > 7 && styles.longPrice, styles.field]}
      />
      {isLoadingGas ? (
        <Skeleton width={44} height={16} borderRadius={4} />
      ) : (
        <Text style={styles.label}>{calcGasEstimated(customGasEstimated, t)}</Text>
      )}
    </TouchableView>
  )
}

/**
 * The transparent border keeps a card's size the same when `chosen` colours it. `middle` and
 * `field` are both 32 high, so fixed and typed prices line up across the cards, and the minimum
 * height of `label` holds its row open when a text is empty.
 */
const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  cards: {flexDirection: 'row', gap: 6},
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
    paddingHorizontal: 2,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: colors['neutral-card-2'],
  },
  chosen: {borderColor: colors2024['brand-default'], backgroundColor: colors2024['brand-light-1']},
  label: {...roundedFont(12, '500', 16), minHeight: 16, textAlign: 'center', color: colors2024['neutral-body']},
  middle: {width: '100%', minHeight: 32, justifyContent: 'center'},
  price: {...roundedFont(16, '700'), textAlign: 'center', color: colors2024['neutral-title-1']},
  longPrice: {fontSize: 11},
  field: {width: '100%', height: 32, padding: 0, outlineWidth: 0, outlineStyle: 'solid'},
}))
