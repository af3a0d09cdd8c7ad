import {BottomSheetFlatList} from '@gorhom/bottom-sheet'
import type {ReactElement} from 'react'
import {Keyboard, type StyleProp, StyleSheet, type ViewStyle} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {type PlacedRow, placeRows} from '../parts/placeRows'

/** "cards": a card for each row. "box": one bordered box around all. "classic": a card for each section. */
export type ListLook = 'cards' | 'box' | 'classic'

interface ChainRowsProps<Item> {
  look: ListLook
  sections: readonly (readonly Item[])[]
  keyOf: (item: Item) => string
  isSelected: (item: Item) => boolean
  drawRow: (item: Item, row: {isSelected: boolean; style: StyleProp<ViewStyle>}) => ReactElement
}

/** The scrolling list of every chain selector. */
export function ChainRows<Item>({look, sections, keyOf, isSelected, drawRow}: ChainRowsProps<Item>) {
  const {styles} = useTheme2024({getStyle})
  const {bottom} = useSafeAreaInsets()

  function styleOf({item, isFirst, isLast}: PlacedRow<Item>): StyleProp<ViewStyle> {
    if (look === 'cards') return [styles.card, isSelected(item) && styles.selectedCard]
    if (look === 'classic') return [styles.classic, isFirst && styles.classicFirst, isLast && styles.classicLast]
    return [styles.box, isFirst && styles.boxFirst, isLast && styles.boxLast, isSelected(item) && styles.selected]
  }

  return (
    <BottomSheetFlatList<PlacedRow<Item>>
      role="radiogroup"
      data={placeRows(look === 'box' ? [sections.flat()] : sections)}
      keyExtractor={(row: PlacedRow<Item>) => keyOf(row.item)}
      renderItem={({item: row}: {item: PlacedRow<Item>}) =>
        drawRow(row.item, {isSelected: isSelected(row.item), style: styleOf(row)})
      }
      keyboardShouldPersistTaps="handled"
      onScrollBeginDrag={Keyboard.dismiss}
      contentContainerStyle={{paddingHorizontal: 20, paddingBottom: 32 + bottom}}
    />
  )
}

const getStyle = createGetStyles2024(({colors, colors2024, isLight}) => ({
  card: {
    marginBottom: 8,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: 'transparent',
    backgroundColor: cardColor({colors2024, isLight}),
  },
  selectedCard: {borderColor: colors2024['brand-light-2'], backgroundColor: colors2024['brand-light-1']},
  box: {borderLeftWidth: 1, borderRightWidth: 1, borderColor: colors2024['neutral-line']},
  boxFirst: {borderTopWidth: 1, borderTopLeftRadius: 24, borderTopRightRadius: 24},
  boxLast: {borderBottomWidth: 1, borderBottomLeftRadius: 24, borderBottomRightRadius: 24},
  selected: {backgroundColor: colors2024['brand-light-1']},
  classic: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-card-2'],
  },
  classicFirst: {borderTopLeftRadius: 8, borderTopRightRadius: 8},
  classicLast: {marginBottom: 12, borderBottomWidth: 0, borderBottomLeftRadius: 8, borderBottomRightRadius: 8},
}))
