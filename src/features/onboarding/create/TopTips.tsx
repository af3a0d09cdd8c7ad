/*
 * Renders one string as a centred paragraph in the muted foot colour, with fixed space above and
 * below, so that the steps using it share the same look.
 */
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** What a step is about. */
export function TopTips({children}: {children: string}) {
  const {styles} = useTheme2024({getStyle})
  return <Text style={styles.text}>{children}</Text>
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  text: {
    ...roundedFont(17, '400', 22),
    marginTop: 20,
    marginBottom: 24,
    textAlign: 'center',
    color: colors2024['neutral-foot'],
  },
}))
