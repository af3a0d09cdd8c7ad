import {useEffect, useEffectEvent} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {RetryUpdateType} from '@/core/provider/transaction/txRetry'
import {Button} from '@/ui/components/Button'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import type {WalletBrandIcon} from '@/ui/icons/walletIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const SHOW_SUCCESS_MS = 500

/** The small link below a signature that is under way. */
export function FooterResend({onResend}: {onResend: () => void}) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView style={styles.link} onPress={() => onResend()}>
      <Text style={styles.linkText}>{t('page.signFooterBar.resend')}</Text>
    </TouchableView>
  )
}

interface FooterResendCancelGroupProps {
  onResend: () => void
  onCancel: () => void
  retryUpdateType?: RetryUpdateType | undefined
  BrandIcon?: WalletBrandIcon
}

/** Below a failure. One that cannot be retried can only be acknowledged. */
export function FooterResendCancelGroup({
  onResend,
  onCancel,
  retryUpdateType = 'origin',
  BrandIcon,
}: FooterResendCancelGroupProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const look = {containerStyle: styles.button, buttonStyle: styles.face, titleStyle: styles.title}
  return (
    <View style={styles.row}>
      {retryUpdateType ? (
        <>
          <Button
            {...look}
            type="ghost"
            buttonStyle={[styles.face, styles.clear]}
            title={t('global.cancelButton')}
            onPress={() => onCancel()}
          />
          <Button
            {...look}
            icon={BrandIcon && <BrandIcon width={22} height={22} />}
            title={t('page.signFooterBar.resend')}
            onPress={() => onResend()}
          />
        </>
      ) : (
        <Button {...look} title={t('page.signFooterBar.got')} onPress={() => onCancel()} />
      )}
    </View>
  )
}

/** Draws nothing: a success is shown for a moment, and then ends without a press. */
export function FooterDoneButton({onDone}: {onDone: () => void}) {
  const end = useEffectEvent(onDone)
  useEffect(() => {
    const timer = setTimeout(() => end(), SHOW_SUCCESS_MS)
    return () => clearTimeout(timer)
  }, [])
  return null
}

const getStyles = createGetStyles(colors => ({
  link: {alignSelf: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: 16},
  linkText: {...roundedFont(15, '400', 20), color: colors['neutral-body'], textDecorationLine: 'underline'},
  row: {flexDirection: 'row', gap: 12},
  button: {flex: 1},
  face: {height: 48},
  clear: {backgroundColor: 'transparent'},
  title: roundedFont(17, '700', 22),
}))
