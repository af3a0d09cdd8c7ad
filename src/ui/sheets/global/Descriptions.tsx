/*
 * Lays out a sheet of text: logo, title, sections with optional extra content, and a button when
 * its props are given. The sheet's own sizing decides whether the middle part is a plain view or
 * one that scrolls. The button and the room under it stay outside that part, so they remain in
 * place while the text scrolls.
 */
import {BottomSheetScrollView, useBottomSheetInternal} from '@gorhom/bottom-sheet'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Button} from '../../components/Button'
import {Text} from '../../components/Text'
import {createGetStyles2024} from '../../theme/createGetStyles2024'
import {roundedFont} from '../../theme/fontFaces'
import {useTheme2024} from '../../theme/useTheme2024'
import {AutoLockView} from '../AutoLockView'

/** Explains something in a few titled sections. */
export function Descriptions({
  title,
  sections,
  nextButtonProps,
  titleStyle,
  sectionStyle,
  content,
  logoDom,
}: SheetProps['DESCRIPTION']) {
  const {styles} = useTheme2024({getStyle})
  // With `true` the hook gives null outside a sheet instead of throwing, and the text is then laid
  // out in a plain view.
  const fitsContent = useBottomSheetInternal(true)?.enableDynamicSizing ?? true
  const {bottom} = useSafeAreaInsets()
  // Only a list that scrolls and has something in it becomes a stop for the keyboard's focus.
  const canScroll = !fitsContent && (sections.length > 0 || Boolean(content))
  const Sections = fitsContent ? View : BottomSheetScrollView
  // The room under the button is between 56 and the larger of the bottom inset and 20: an inset of
  // 34 lets it shrink to 34, an inset of 0 to 20. Without a button, the sections get padding at
  // their foot instead.
  return (
    <AutoLockView as="BottomSheetView" style={styles.sheet}>
      {logoDom}
      {title ? (
        <Text role="heading" style={[styles.title, titleStyle]}>
          {title}
        </Text>
      ) : null}
      <Sections tabIndex={canScroll ? 0 : undefined} style={[styles.sections, !nextButtonProps && styles.atFoot]}>
        {sections.map((section, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: sections have no other name, and their order stands
          <View key={index} style={[styles.section, sectionStyle]}>
            {section.title ? <Text style={styles.sectionTitle}>{section.title}</Text> : null}
            {section.description ? <Text style={styles.description}>{section.description}</Text> : null}
          </View>
        ))}
        {content}
      </Sections>
      {nextButtonProps && (
        <>
          <Button containerStyle={styles.button} {...nextButtonProps} />
          <View style={[styles.underButton, {minHeight: Math.max(bottom, 20)}]} />
        </>
      )}
    </AutoLockView>
  )
}

/**
 * Shrinking is weighted by size. If a list 1000 high and the 56 under the button are together 10
 * too high, the weights are 1000 × 1 and 56 × 1000, so the room gives about 9.8 and the list 0.2,
 * until the room reaches its minimum.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  sheet: {flex: 1, height: '100%', paddingHorizontal: 25, alignItems: 'center'},
  title: {...roundedFont(20, '700', 24), marginTop: 25, textAlign: 'center', color: colors2024['neutral-title-1']},
  sections: {width: '100%', flex: 0, flexGrow: 1, flexShrink: 1, flexBasis: 'auto'},
  atFoot: {paddingBottom: 32},
  section: {marginTop: 28},
  sectionTitle: {...roundedFont(20, '700', 24), marginBottom: 5, color: colors2024['neutral-title-1']},
  description: {...roundedFont(16, '400', 24), color: colors2024['neutral-foot']},
  button: {alignSelf: 'stretch', marginTop: 16},
  // A long text takes this room before it begins to scroll.
  underButton: {height: 56, flexShrink: 1000},
}))
