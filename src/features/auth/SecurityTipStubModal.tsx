import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Button} from '@/ui/classic/Button'
import {BlurView} from '@/ui/components/BlurView'
import {CentredModal} from '@/ui/components/CentredModal'
import {Text} from '@/ui/components/Text'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {getReadyNavigationInstance} from '@/ui/navigation/navigationRef'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {SecurityTipContext} from './sensitiveScene'

interface SecurityTipStubModalProps {
  visible?: boolean
  onOk: (context: SecurityTipContext) => void
}

/** Covers a secret that is being captured. Only its button closes it. */
export function SecurityTipStubModal({visible = false, onOk}: SecurityTipStubModalProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  const title = t('component.captureAlert.title')
  return (
    <CentredModal visible={visible} label={title} overlayStyle={styles.overlay}>
      <BlurView style={StyleSheet.absoluteFill} />
      <View role="alert" style={styles.card}>
        <View style={styles.body}>
          <RcIconWarningCircleCC width={40} height={40} color={colors['orange-default']} />
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.text}>{t('component.captureAlert.text')}</Text>
        </View>
        <View style={styles.footer}>
          <Button height={48} title={t('global.ok')} onPress={() => onOk({navigation: getReadyNavigationInstance()})} />
        </View>
      </View>
    </CentredModal>
  )
}

const getStyles = createGetStyles(colors => ({
  overlay: {backgroundColor: 'transparent'},
  card: {
    width: '100%',
    maxWidth: 360,
    height: 304,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: colors['neutral-bg1'],
  },
  body: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, paddingHorizontal: 20},
  title: {fontSize: 20, fontWeight: '500', color: colors['neutral-title1']},
  text: {textAlign: 'center', fontSize: 14, lineHeight: 20, color: colors['neutral-body']},
  footer: {
    height: 88,
    justifyContent: 'center',
    paddingHorizontal: 20,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors['neutral-line'],
  },
}))
