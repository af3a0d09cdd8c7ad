/*
 * Provides the text styles of a history row: amounts in three colours and a smaller grey style for
 * the line below.
 */
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'

export const getRowTextStyles = createGetStyles2024(({colors2024}) => {
  // `as const` keeps `textAlign` as the literal 'right', where a plain string would not fit a text
  // style.
  const amount = {...roundedFont(17, '700', 22), textAlign: 'right'} as const
  return {
    amount: {...amount, color: colors2024['neutral-title-1']},
    green: {...amount, color: colors2024['green-default']},
    red: {...amount, color: colors2024['red-default']},
    minor: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  }
})
