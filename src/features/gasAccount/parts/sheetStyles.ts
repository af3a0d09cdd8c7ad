import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'

/** The texts and boxes that the sheets of the gas account share. */
export const getSheetStyles = createGetStyles2024(({colors2024}) => ({
  description: {...roundedFont(16, '400', 20), marginTop: -6, textAlign: 'center', color: colors2024['neutral-foot']},
  label: {...roundedFont(15, '500', 20), color: colors2024['neutral-body']},
  value: {...roundedFont(17, '700', 22), flexShrink: 1, color: colors2024['neutral-title-1']},
  placeholder: {...roundedFont(17, '500', 22), color: colors2024['neutral-body']},
  error: {...roundedFont(14, '500', 18), color: colors2024['red-default']},
  group: {gap: 8},
  row: {flexDirection: 'row', alignItems: 'center', gap: 10, flexShrink: 1},
  field: {minHeight: 62, paddingHorizontal: 16, borderRadius: 16, backgroundColor: colors2024['neutral-bg-2']},
  atBottom: {marginTop: 'auto', gap: 12},
}))
