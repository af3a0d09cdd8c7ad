import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {t as translateNow} from '@/i18n'
import {FooterButtonScreenContainer} from '@/ui/classic/FooterButtonScreenContainer'
import {QrCode} from '@/ui/components/QrCode'
import {Text} from '@/ui/components/Text'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {toast} from '@/ui/toast/toast'

/** The frame of a screen that shows a secret: a warning above, and the way back below. */
export function SecretScreen({warning, children}: {warning: string; children: ReactNode}) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const navigation = useFernoAppNavigation()
  return (
    <FooterButtonScreenContainer buttonText={t('global.Done')} onPressButton={() => navigation.goBack()}>
      <View style={styles.content}>
        <WarningBox text={warning} />
        {children}
      </View>
    </FooterButtonScreenContainer>
  )
}

export function WarningBox({text}: {text: string}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.warning}>
      <RcIconInfoCC width={18} height={18} color={colors['red-default']} />
      <Text style={styles.warningText}>{text}</Text>
    </View>
  )
}

interface SecretCodeProps {
  value: string
  size: number
  /** Around the code. */
  padding: number
  /** Lies over the code. */
  children?: ReactNode
}

/** Light in both themes, because scanners expect that. */
export function SecretCode({value, size, padding, children}: SecretCodeProps) {
  const {styles} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  return (
    <View style={[styles.code, {padding}]}>
      <QrCode value={value} size={size} label={t('page.addressDetail.qr-code')} />
      {children}
    </View>
  )
}

interface SecretTextProps {
  /** Nothing while it is masked. */
  text?: string
  style: StyleProp<ViewStyle>
  children: ReactNode
}

export function SecretText({text, style, children}: SecretTextProps) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={[styles.box, style]}>
      {text ? <Text style={styles.secret}>{text}</Text> : null}
      {children}
    </View>
  )
}

/** The toast for a copied address would repeat the secret. */
export function toastSecretCopied() {
  toast.success(translateNow('global.copied'))
}

const getStyles = createGetStyles(colors => ({
  content: {gap: 24, paddingTop: 8, paddingBottom: 20},
  warning: {
    flexDirection: 'row',
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['red-default'],
  },
  warningText: {flex: 1, fontSize: 14, lineHeight: 18, fontWeight: '500', color: colors['red-default']},
  code: {
    alignSelf: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['neutral-line'],
    backgroundColor: 'white',
  },
  box: {justifyContent: 'center', padding: 20, borderRadius: 8, backgroundColor: colors['neutral-card-1']},
  secret: {fontSize: 15, lineHeight: 20, fontWeight: '500', textAlign: 'center', color: colors['neutral-title-1']},
}))
