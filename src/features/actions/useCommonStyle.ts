import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

/** The texts of approval tables: main lines, lines of a sub-table, and rows of a detail popup. */
export function useCommonStyle() {
  return useThemeStyles(getStyles).styles
}

const getStyles = createGetStyles(colors => ({
  primaryText: {...roundedFont(14, '700', 18), color: colors['neutral-title-1']},
  secondaryText: {...roundedFont(13, '400', 15), color: colors['neutral-body']},
  rowTitleText: {...roundedFont(14, '400', 18), color: colors['neutral-title-1']},
  detailRowTitleText: {...roundedFont(14, '400', 17), color: colors['neutral-body']},
  detailPrimaryText: {...roundedFont(14, '500', 17), color: colors['neutral-title-1']},
  subRowTitleText: {...roundedFont(14, '400', 17), color: colors['neutral-body']},
  subRowText: {...roundedFont(14, '500', 17), color: colors['neutral-title-1']},
  subRowNestedText: {...roundedFont(14, '400', 17), color: colors['neutral-foot']},
  /** A line that stays inside its cell: its texts give way, if they may shrink. */
  rowFlexCenterItem: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, maxWidth: '100%'},
}))
