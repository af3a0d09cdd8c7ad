/*
 * Renders the heading of a section, with an optional quiet note after the title and an optional
 * link with an arrow at the right end.
 */
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconForwardCC} from './browserIcons'

/**
 * The forward icon points right by itself; a quarter turn clockwise makes it point down, the
 * opposite turn up.
 */
const TURNS = {right: '0deg', down: '90deg', up: '-90deg'}

interface SectionTitleProps {
  title: string
  /** Follows the title, in a quieter colour. */
  note?: string
  /**
   * Without a link the title has the whole row.
   */
  link?: {title: string; arrow: keyof typeof TURNS; onPress(): void}
}

export function SectionTitle({title, note, link}: SectionTitleProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={styles.row}>
      <Text role="heading" style={styles.title}>
        {title}
        {note ? <Text style={styles.quiet}>{note}</Text> : null}
      </Text>
      {link && (
        <TouchableView hitSlop={8} style={styles.link} onPress={link.onPress}>
          <Text style={styles.quiet}>{link.title}</Text>
          <View style={{transform: [{rotate: TURNS[link.arrow]}]}}>
            <RcIconForwardCC width={16} height={16} color={colors2024['neutral-foot']} />
          </View>
        </TouchableView>
      )}
    </View>
  )
}

/**
 * The title's flex of 1 pushes the link to the far end. The row's minHeight of 48 keeps headings
 * equally high with and without a link, and the link's 28 grows to a touch height of 44 with a
 * hitSlop of 8 above and below.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  row: {minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 4},
  title: {...roundedFont(18, '700', 22), flex: 1, color: colors2024['neutral-title-1']},
  quiet: {...roundedFont(14, '500', 18), color: colors2024['neutral-foot']},
  link: {minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 2},
}))
