import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import type {TaskProgress} from '@/core/signing/mini/MiniApprovalTask'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {RcIconTickCC} from '@/ui/icons/commonIcons'
import {getWalletIcon} from '@/ui/icons/walletIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Dots} from '@/ui/toast/Dots'

/** Stands in the place of the button once the run has begun. */
export function MiniActionStatus({progress, device}: {progress: TaskProgress; device?: DeviceKind}) {
  const {status, total, currentActiveIndex, isSigned} = progress
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  const current = currentActiveIndex + 1

  if (status === 'completed') {
    return (
      <View role="status" style={[styles.row, styles.done]}>
        <RcIconTickCC width={20} height={20} color={colors['green-default']} />
        <Text style={styles.text}>{t('page.miniSignFooterBar.status.txCreated')}</Text>
      </View>
    )
  }
  const isLastSigned = isSigned && current === total
  function sentence() {
    if (isLastSigned) return t('page.miniSignFooterBar.status.txSigned')
    return total > 1
      ? t('page.miniSignFooterBar.status.txSendings', {current, total})
      : t('page.miniSignFooterBar.status.txSending')
  }
  return (
    <View role="status" style={styles.row}>
      {device && !isLastSigned && <BusyDevice device={device} />}
      <View style={styles.texts}>
        <Text style={styles.text}>{sentence()}</Text>
        {device && !isSigned && (
          <Text style={styles.hint}>{t('page.signFooterBar.confirmOnDevice', {device: device.name})}</Text>
        )}
      </View>
      {isLastSigned && <Dots color="neutral-title-1" />}
    </View>
  )
}

function BusyDevice({device}: {device: DeviceKind}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const Logo = getWalletIcon(device.brandName)
  return (
    <View style={styles.device}>
      <Spin color={colors['blue-default']} style={styles.ring} />
      <View style={styles.logo}>
        <Logo width={22} height={22} />
      </View>
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-2'],
  },
  device: {width: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
  ring: {position: 'absolute', width: 40, height: 40},
  logo: {overflow: 'hidden', borderRadius: 11},
  done: {backgroundColor: colors['green-light']},
  texts: {flexShrink: 1},
  text: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors['neutral-title-1']},
  hint: {...roundedFont(14, '400', 18), color: colors['neutral-body']},
}))
