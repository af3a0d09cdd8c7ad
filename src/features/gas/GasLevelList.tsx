/*
 * Draws gas levels as a radio group in one of three looks and hands the pressed level to the
 * caller. It keeps no state: a row is ticked when its level equals selectedLevel, so a press moves
 * the tick only once the caller passes a new value. The look decides the price format, the card
 * styles, and the kind and place of the tick.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {GasLevel} from '@/core/foundation/api/records/transactions'
import {RoundCheck} from '@/ui/classic/RoundCheck'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCheckCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {getGasLevelI18nKey, shortGweiText} from './gasLevels'

/** The menu of an approval, the popover of a form, and the sheet that keeps gas back from the amount to send. */
type Look = 'menu' | 'popover' | 'reserve'

interface LevelDetails {
  /** In place of the level's usual name. */
  name?: string
  /** Stands at the right, such as what the level costs. */
  value?: ReactNode
  disabled?: boolean
}

interface GasLevelListProps {
  gasList: readonly GasLevel[]
  selectedLevel: string
  /**
   * Concerns the custom level alone. Without it that row has no price, while the other levels show
   * theirs regardless.
   */
  showCustomGasPrice?: boolean
  look?: Look
  detailsOf?: (level: GasLevel) => LevelDetails
  /** Also for the level that is ticked already. */
  onSelect: (level: GasLevel) => void
}

/**
 * For a price text of "12 Gwei" the menu shows it as it is, the popover shows "(12 Gwei)" and the
 * reserve sheet "· 12 Gwei".
 */
const PRICE_TEXTS: Record<Look, (gwei: string) => string> = {
  menu: gwei => gwei,
  popover: gwei => `(${gwei})`,
  reserve: gwei => `· ${gwei}`,
}

/** The gas levels with their prices, one below the other. */
export function GasLevelList(props: GasLevelListProps) {
  const {gasList, selectedLevel, showCustomGasPrice, look = 'menu', detailsOf, onSelect} = props
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // The result of detailsOf is spread last, so a name in it replaces the translated one. A name
  // key that is present but undefined would replace it as well and leave the row unnamed. Levels
  // serve as React keys, so the list must not hold the same level twice.
  return (
    <View role="radiogroup" aria-label={t('page.sign.transactionSpeed')} style={look !== 'menu' && styles.cards}>
      {gasList.map(gas => (
        <LevelRow
          key={gas.level}
          look={look}
          name={t(getGasLevelI18nKey(gas.level))}
          price={gas.level !== 'custom' || showCustomGasPrice ? PRICE_TEXTS[look](shortGweiText(gas.price)) : ''}
          isSelected={gas.level === selectedLevel}
          onPress={() => onSelect(gas)}
          {...detailsOf?.(gas)}
        />
      ))}
    </View>
  )
}

interface LevelRowProps extends LevelDetails {
  look: Look
  price: string
  isSelected: boolean
  onPress: () => void
}

function LevelRow({look, name, price, value, disabled, isSelected, onPress}: LevelRowProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const isCard = look !== 'menu'
  // False for a row that is not selected, which renders nothing. The popover puts the tick right
  // after the price and the menu puts it at the far end. The reserve look uses RoundCheck instead,
  // which is drawn for unselected rows too.
  const tick = isSelected && <RcIconCheckCC width={18} height={18} color={colors2024['brand-default']} />
  return (
    <TouchableView
      role="radio"
      aria-checked={isSelected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, isCard && [styles.card, styles[look], isSelected && styles.chosen], disabled && styles.off]}
    >
      <View style={[styles.texts, isCard && styles.inline]}>
        <Text style={styles.name}>{name}</Text>
        {price ? <Text style={styles.price}>{price}</Text> : null}
        {look === 'popover' && tick}
      </View>
      {value}
      {look === 'menu' && tick}
      {look === 'reserve' && <RoundCheck checked={isSelected} />}
    </TouchableView>
  )
}

/**
 * The keys popover and reserve must match the values of Look, because the row looks them up with
 * styles[look]. They come after row in the style array, so their minHeight of 44 or 64 wins over
 * its 52.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 52, paddingHorizontal: 16},
  cards: {gap: 8},
  card: {gap: 8, paddingHorizontal: 12, borderWidth: 1, borderRadius: 12, borderColor: colors2024['neutral-line']},
  popover: {minHeight: 44},
  reserve: {minHeight: 64},
  chosen: {borderColor: colors2024['brand-default'], backgroundColor: colors2024['brand-light-1']},
  off: {opacity: 0.5},
  texts: {flex: 1},
  inline: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  price: {...roundedFont(13, '500', 17), color: colors2024['neutral-body']},
}))
