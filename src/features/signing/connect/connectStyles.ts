import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'

/** The layout that the screen shares with its placeholder, so that nothing jumps when it comes. */
export const getConnectStyles = createGetStyles2024(({colors2024, isLight}) => ({
  screen: {flex: 1},
  content: {gap: 12, paddingHorizontal: 20, paddingTop: 4, paddingBottom: 12},
  titleRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 44},
  title: {...roundedFont(20, '800', 24), flex: 1, minWidth: 110, color: colors2024['neutral-title-1']},
  site: {alignItems: 'center', gap: 8, paddingBottom: 4},
  logo: {width: 44, height: 44, borderRadius: 10},
  origin: {...roundedFont(18, '700', 24), maxWidth: '100%', textAlign: 'center', color: colors2024['neutral-title-1']},
  card: {backgroundColor: cardColor({colors2024, isLight})},
  rules: {borderRadius: 16},
  rule: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 56,
    paddingLeft: 16,
    paddingRight: 24,
  },
  footer: {gap: 8, paddingHorizontal: 20, paddingTop: 8},
  label: {...roundedFont(14, '500', 18), flexShrink: 1, color: colors2024['neutral-body']},
  // It has room for a short address, whose end tells one from another.
  account: {flexShrink: 0, maxWidth: '66%'},
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1},
}))
