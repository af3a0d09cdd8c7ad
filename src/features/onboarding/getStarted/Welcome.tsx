/*
 * Lays out the frame that both first screens fill: empty space, logo, name, an optional slot, then
 * the tagline and the caller's controls. Everything scrolls, so a small window cuts nothing off.
 * It knows nothing of the wallet, and what can be pressed is up to the caller.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {ScrollView, useWindowDimensions, View} from 'react-native'
import {useSafeAreaFrame, useSafeAreaInsets} from 'react-native-safe-area-context'
import {Text} from '@/ui/components/Text'
import {AppLogo} from '@/ui/icons/AppLogo'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/**
 * Side of the square around the logo. The space above is computed from it, so the logo is centred
 * only while style and formula use the same value.
 */
const LOGO_BLOCK = 156
const LOGO = 89

interface WelcomeProps {
  /** Beside the name. */
  tag?: ReactNode
  /** Between the name and what the app is. */
  belowTitle?: ReactNode
  /** What a person can do here. */
  children: ReactNode
}

/** Logo, name and a few words: the first thing that anybody sees of the app. */
export function Welcome({tag, belowTitle, children}: WelcomeProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const insets = useSafeAreaInsets()
  const usableHeight = Math.min(useSafeAreaFrame().height - insets.top - insets.bottom, useWindowDimensions().height)
  // Above 700 the logo block sits in the middle of the usable height: 800 gives (800 - 156) / 2 =
  // 322 above it and as much below. At 700 or less the space is a fixed 140, which leaves more
  // room for the controls.
  const space = usableHeight > 700 ? (usableHeight - LOGO_BLOCK) / 2 : 140
  return (
    <ScrollView style={styles.screen} contentContainerStyle={[styles.content, {paddingTop: insets.top}]}>
      <View style={{height: space, flexShrink: 1}} />
      <View style={styles.logo}>
        <AppLogo size={LOGO} />
      </View>
      <View style={styles.name}>
        <Text role="heading" style={styles.title}>
          {t('global.appName')}
        </Text>
        {tag}
      </View>
      {belowTitle}
      <View style={[styles.lower, {paddingBottom: insets.bottom + 24}]}>
        <Text style={styles.tagline}>{t('global.appDescription')}</Text>
        <View style={styles.controls}>{children}</View>
      </View>
    </ScrollView>
  )
}

/**
 * The content fills at least the screen and the lower part takes what is left of it, so
 * space-between pushes the controls to the bottom edge.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  screen: {flex: 1, backgroundColor: colors2024['neutral-bg-1']},
  content: {flexGrow: 1, alignItems: 'center', paddingHorizontal: 20},
  logo: {width: LOGO_BLOCK, height: LOGO_BLOCK, alignItems: 'center', justifyContent: 'center'},
  name: {flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {...roundedFont(32, '900', 40), color: colors2024['neutral-title-1']},
  lower: {flexGrow: 1, width: '100%', justifyContent: 'space-between', gap: 24, paddingTop: 8},
  tagline: {...roundedFont(16, '400', 22), textAlign: 'center', color: colors2024['neutral-foot']},
  controls: {gap: 16},
}))
