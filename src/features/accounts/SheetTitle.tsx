/*
 * Renders one string as a centred, bold heading in the theme's title colour, and keeps a gap of 20
 * below it so that a list can follow directly.
 */
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** Above a list of accounts in a sheet. */
export function SheetTitle({children}: {children: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text role="heading" style={styles.title}>
      {children}
    </Text>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  title: {...roundedFont(20, '700', 24), marginBottom: 20, textAlign: 'center', color: colors2024['neutral-title-1']},
}))
