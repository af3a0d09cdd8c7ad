import type {ViewStyle} from 'react-native'
import {ASSETS_ITEM_HEIGHT_NEW} from '@/ui/layout/layouts'
import {cardColor} from '@/ui/theme/cardColor'
import type {ThemeStyleContext} from '@/ui/theme/ThemeStyleContext'

type Theme = Pick<ThemeStyleContext, 'colors2024' | 'isLight'>

/** The surface of everything in a list of assets. */
export function cardStyle({colors2024, isLight}: Theme) {
  return {borderRadius: 16, backgroundColor: cardColor({colors2024, isLight})} satisfies ViewStyle
}

/** A card with a picture on the left and texts beside it. */
export function rowStyle(theme: Theme) {
  return {
    ...cardStyle(theme),
    height: ASSETS_ITEM_HEIGHT_NEW,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 12,
    paddingRight: 16,
  } satisfies ViewStyle
}
