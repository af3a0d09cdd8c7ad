/*
 * Builds the styles of a history card from the theme's colours. In a row the time takes the free
 * width, which pushes whatever follows it to the far end.
 */
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'

/**
 * On iOS the scam text needs overflow hidden, or its background would ignore the round corners.
 */
export const getHistoryItemStyles = createGetStyles(colors => ({
  card: {gap: 12, marginBottom: 12, padding: 12, borderRadius: 6, backgroundColor: colors['neutral-card2']},
  faded: {opacity: 0.5},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  scam: {
    ...roundedFont(12, '400', 16),
    paddingHorizontal: 6,
    borderRadius: 2,
    overflow: 'hidden',
    color: colors['neutral-foot'],
    backgroundColor: colors['neutral-line'],
  },
  time: {...roundedFont(12, '400', 16), flex: 1, color: colors['neutral-body']},
  // Beside long amounts the address is cut, or it would run into them.
  address: {flexShrink: 1},
}))
