import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'

/** What the lines of the panel have in common. */
export const getPanelStyles = createGetStyles2024(({colors2024}) => ({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 44},
  label: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  values: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44},
  value: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['brand-default']},
  muted: {...roundedFont(14, '500', 18), flexShrink: 1, textAlign: 'right', color: colors2024['neutral-foot']},
  warning: {...roundedFont(13, '500', 18), color: colors2024['red-default']},
  tag: {paddingVertical: 2, paddingHorizontal: 6, borderRadius: 6, backgroundColor: colors2024['brand-light-1']},
  tagText: {...roundedFont(12, '700', 16), color: colors2024['neutral-title-1']},
}))
