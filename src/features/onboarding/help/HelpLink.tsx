/*
 * Draws a line of text with a question mark and opens a description sheet when it is pressed. The
 * caller supplies the texts, and the button of the sheet has a default title. Nothing about an
 * open sheet is kept in state: its id lives only in the press that created it.
 */
import {useTranslation} from 'react-i18next'
import {useWindowDimensions} from 'react-native'
import type {SnapPoints} from '@/core/foundation/sheets/GlobalSheetCreateParams'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import type {SheetProps} from '@/core/foundation/sheets/SheetProps'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {fitFontSize} from '@/ui/layout/fitFontSize'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Made once for the module, so the component keeps its identity between renders.
 */
const RcIconHelpCC = glyphIcon('circleQuestionMark')

/** What the screen's margins and the icon take of the width. */
const BESIDE_TEXT = 68

interface HelpLinkProps {
  /** Of the sheet, and of the link unless it has a label. */
  title: string
  label?: string
  sections: SheetProps['DESCRIPTION']['sections']
  buttonTitle?: string
  snapPoints?: SnapPoints
}

/** A question at the foot of a screen. A sheet answers it. */
export function HelpLink({title, label, sections, buttonTitle, snapPoints}: HelpLinkProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const text = label ?? title
  // The font has to fit what is left beside the icon: a window 390 wide leaves 390 - 68 = 322. The
  // result stands after the text style below and so replaces the size of 16 there.
  const fontSize = fitFontSize(text, useWindowDimensions().width - BESIDE_TEXT, {largest: 16, smallest: 14})

  function explain() {
    const id = createGlobalBottomSheetModal2024({
      name: 'DESCRIPTION',
      bottomSheetModalProps: {enableContentPanningGesture: true, enablePanDownToClose: true, snapPoints},
      title,
      sections,
      nextButtonProps: {
        title: buttonTitle ?? t('page.newAddress.whatIsSeedPhrase.GotIt'),
        // The handler uses the id that the surrounding call is still about to return. This works
        // because it runs on a press, when the constant has been assigned.
        onPress: () => void removeGlobalBottomSheetModal2024(id),
      },
    })
  }

  return (
    <TouchableView hitSlop={8} style={styles.link} onPress={explain}>
      <Text style={[styles.text, {fontSize}]}>{text}</Text>
      <RcIconHelpCC width={16} height={16} color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

/**
 * The text may shrink, so a long question wraps inside the row and does not push the icon out of
 * it.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  link: {flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 4, padding: 4},
  text: {...roundedFont(16, '400', 20), flexShrink: 1, textAlign: 'center', color: colors2024['neutral-foot']},
}))
