/*
 * Shows a text as a QR code on a dimmed full-screen overlay. Text and visibility are shared atoms
 * of `useQrCodeModal`, whose `hide` serves both the overlay's press and the system's request to
 * close.
 */
import {useAtomValue} from 'jotai'
import {useTranslation} from 'react-i18next'
import {Modal, StyleSheet, useWindowDimensions, View} from 'react-native'
import {QrCode} from '@/ui/components/QrCode'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconCloseCircleCC} from '@/ui/icons/commonIcons'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {dataAtom, useQrCodeModal, visibleAtom} from './useQrCodeModal'

/** The dialog that `useQrCodeModal` opens. A press anywhere closes it. */
export function QrCodeModal() {
  const {colors2024} = useTheme2024()
  const {t} = useTranslation()
  const {width} = useWindowDimensions()
  const {hide} = useQrCodeModal()
  const visible = useAtomValue(visibleAtom)
  const text = useAtomValue(dataAtom)
  // `Modal` gets no `visible` prop, so it shows as long as it is mounted, and returning null is
  // what closes it.
  if (!visible || text === undefined) return null

  const title = t('page.addressDetail.qr-code')
  // The code follows the window: at a width of 390 it measures 390 - 144 = 246, and the card 266
  // with its padding.
  return (
    <Modal transparent aria-label={title} onRequestClose={hide}>
      <TouchableView aria-label={t('global.closeButton')} pressOpacity={1} style={styles.overlay} onPress={hide}>
        <View style={styles.card}>
          <QrCode value={text} size={width - 144} label={title} />
        </View>
        <RcIconCloseCircleCC width={32} height={32} color={colors2024['neutral-InvertHighlight']} />
      </TouchableView>
    </Modal>
  )
}

/**
 * The card is white in both themes, so the code keeps a light ground.
 */
const styles = StyleSheet.create({
  overlay: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 15, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
  card: {padding: 10, borderRadius: 20, backgroundColor: 'white'},
})
