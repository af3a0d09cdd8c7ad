/*
 * Draws the title row of an account group in one of two forms. A group that doesn't fold gets a
 * plain heading with its accessory behind the text. One that folds gets a pressable row, with an
 * optional note between two lines above it. The fold state lives with the caller, which passes it
 * in and is told of each press.
 */
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {SectionCollapsableNav} from './SectionCollapsableNav'
import type {AccountGroup} from './useGroupRows'

interface GroupTitleProps {
  group: AccountGroup
  isFolded: boolean
  /**
   * Gets the state that is wanted next, not the present one.
   */
  onFoldedChange: (isFolded: boolean) => void
}

export function GroupTitle({group, isFolded, onFoldedChange}: GroupTitleProps) {
  const {styles} = useTheme2024({getStyle})
  // The empty default only satisfies the type where rows come from `useGroupRows`, which makes no
  // title row for a group without a title.
  const {title = '', titleAccessory, isFoldable, note} = group
  if (!isFoldable) {
    return (
      <View style={styles.titleRow}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {titleAccessory}
      </View>
    )
  }
  // With a note the title is passed as a ready element, which keeps this file's body colour. A
  // plain string would get the row's own secondary colour.
  return (
    <View style={styles.fold}>
      {note ? (
        <View style={styles.noteRow}>
          <View style={styles.line} />
          <Text style={styles.note}>{note}</Text>
          <View style={styles.line} />
        </View>
      ) : null}
      <SectionCollapsableNav
        title={note ? <Text style={styles.title}>{title}</Text> : title}
        isCollapsed={isFolded}
        onCollapsedChange={onFoldedChange}
      >
        {titleAccessory}
      </SectionCollapsableNav>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  titleRow: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 4},
  title: {...roundedFont(16, '500', 20), flexShrink: 1, color: colors2024['neutral-body']},
  fold: {marginTop: 6},
  noteRow: {flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 12, marginBottom: 4},
  note: {...roundedFont(14, '500', 18), flexShrink: 1, textAlign: 'center', color: colors2024['neutral-foot']},
  line: {flex: 1, height: 1, backgroundColor: colors2024['neutral-line']},
}))
