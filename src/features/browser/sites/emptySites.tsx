/*
 * Shows a picture and a line of text where a list of sites has nothing to show. NoSites does the
 * drawing; the two components above it only choose an icon and a text for the bookmark and the
 * history list, and both ask for the frame.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {EmptyPicture} from '@/features/tokens/EmptyPicture'
import {osName} from '@/platform/os'
import {Text} from '@/ui/components/Text'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconHistoryCC, RcIconStarCC} from './browserIcons'

export function DappFavoriteSectionEmpty() {
  const {t} = useTranslation()
  // iOS gets the text about websites, other systems the one about dapps.
  const text = t(osName() === 'ios' ? 'page.browser.sites.noWebsites' : 'page.browser.sites.noDapps')
  return <NoSites isFramed Icon={RcIconStarCC} text={text} />
}

export function BrowserHistoryEmpty() {
  const {t} = useTranslation()
  return <NoSites isFramed Icon={RcIconHistoryCC} text={t('page.browser.sites.noHistory')} />
}

interface NoSitesProps {
  Icon: IconComponent
  text: string
  /**
   * Adds a border and a bottom margin; without it the content stands bare on the page.
   */
  isFramed?: boolean
  children?: ReactNode
}

/**
 * Children come below the text, spaced by the same gap of 12 as the picture and the text.
 */
export function NoSites({Icon, text, isFramed, children}: NoSitesProps) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.box, isFramed && styles.frame]}>
      <EmptyPicture Icon={Icon} />
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  box: {alignItems: 'center', gap: 12, padding: 24},
  frame: {marginBottom: 18, borderRadius: 20, borderWidth: 1, borderColor: colors2024['neutral-line']},
  text: {...roundedFont(16, '400', 20), textAlign: 'center', color: colors2024['neutral-foot']},
}))
