import {useTranslation} from 'react-i18next'
import {Pressable, View} from 'react-native'
import {osName} from '@/platform/os'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCC} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {RcIconKeychainFaceIdCC, RcIconKeychainFingerprintCC} from '../keychainIcons'
import {useVerifyByBiometrics} from '../useVerifyByBiometrics'

/** Asks for a biometric check when a screen starts a verification. Mounted once at the root. */
export function BiometricsStubModal() {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const {isProcessBiometrics, shouldShowStubModal, verifyByBiometrics, abortBiometricsVerification} =
    useVerifyByBiometrics()
  const Icon = osName() === 'ios' ? RcIconKeychainFaceIdCC : RcIconKeychainFingerprintCC
  const title = t('component.AuthenticationModals.processBiometrics.title')
  return (
    <CentredModal overlayClose label={title} visible={shouldShowStubModal} onCancel={abortBiometricsVerification}>
      <Pressable accessible={false} style={styles.card}>
        <View style={styles.titleRow}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <TouchableView
            aria-label={t('component.AuthenticationModals.processBiometrics.cancel')}
            hitSlop={4}
            style={styles.close}
            onPress={abortBiometricsVerification}
          >
            <RcIconCloseCC width={20} height={20} color={colors['neutral-foot']} />
          </TouchableView>
        </View>
        <View style={styles.body}>
          <TouchableView aria-label={title} hitSlop={4} style={styles.icon} onPress={() => verifyByBiometrics()}>
            {!isProcessBiometrics && <Icon width={40} height={40} color={colors['neutral-body']} />}
          </TouchableView>
          <Text style={styles.description}>{t('component.AuthenticationModals.processBiometrics.desc')}</Text>
        </View>
      </Pressable>
    </CentredModal>
  )
}

const getStyles = createGetStyles(colors => ({
  card: {
    width: '100%',
    maxWidth: 360,
    height: 240,
    paddingVertical: 8,
    borderRadius: 16,
    backgroundColor: colors['neutral-bg1'],
  },
  titleRow: {height: 32, justifyContent: 'center'},
  title: {textAlign: 'center', fontSize: 18, fontWeight: '500', color: colors['neutral-title1']},
  close: {
    position: 'absolute',
    top: 0,
    right: 4,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
  },
  body: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, paddingHorizontal: 20},
  icon: {width: 40, height: 40},
  description: {textAlign: 'center', fontSize: 16, color: colors['neutral-body']},
}))
