import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'

/** The cards of a detail screen, and the texts of their rows. */
export const getDetailStyles = createGetStyles2024(({colors2024, isLight}) => ({
  card: {borderRadius: 16, backgroundColor: cardColor({colors2024, isLight})},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingHorizontal: 16, paddingVertical: 12},
  label: {...roundedFont(14, '500', 20), color: colors2024['neutral-foot']},
  value: {...roundedFont(16, '700', 20), flexShrink: 1, textAlign: 'right', color: colors2024['neutral-body']},
  /** A value of two lines. */
  block: {flexShrink: 1, maxWidth: '100%', alignItems: 'flex-end', gap: 4},
  line: {flexShrink: 1, maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4},
  small: {...roundedFont(12, '400', 16), textAlign: 'right', color: colors2024['neutral-foot']},
  icon: {flexShrink: 0},
}))
