/*
 * Shows a square camera box and reports the codes read in it. `watchCameraAccess` feeds one state,
 * and its status decides whether the box holds the picture or a notice. While the status is
 * `asking` no branch matches, so the box stays empty and dark. A camera that turns out to be
 * unavailable changes the same state, which takes the picture away.
 */
import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {type StyleProp, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {requestCamera} from '@/platform/camera'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {CameraNotice} from './camera/CameraNotice'
import {CameraView} from './camera/CameraView'
import {ScanLine} from './camera/ScanLine'
import {type CameraState, watchCameraAccess} from './camera/watchCameraAccess'

/**
 * Callers receive an array of these, though this scanner puts exactly one into it.
 */
export interface ScannedCode {
  value: string
}

interface QRCodeScannerProps {
  /** Comes again and again for as long as a code is in view. */
  onCodeScanned: (codes: ScannedCode[]) => void
  /**
   * Applied last, so it can override the box's own border, margin and even its size.
   */
  containerStyle?: StyleProp<ViewStyle>
  /** The side of the square. */
  size?: number
  showScanLine?: boolean
}

/** A square in which the camera reads QR codes. It asks for the permission itself. */
export function QRCodeScanner({onCodeScanned, containerStyle, size, showScanLine}: QRCodeScannerProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const {width} = useWindowDimensions()
  // Without a given size the square follows the window: a width of 390 gives a side of 320.
  const side = size ?? width - 70
  const [camera, setCamera] = useState<CameraState>({status: 'asking'})
  // The returned function becomes the effect's cleanup, so nothing sets the state after a return
  // to the app once the box is gone.
  useEffect(() => watchCameraAccess(requestCamera, setCamera), [])

  return (
    <View style={[styles.box, {width: side, height: side}, containerStyle]}>
      {camera.status === 'granted' && (
        <CameraView onRead={value => onCodeScanned([{value}])} onUnavailable={() => setCamera({status: 'missing'})} />
      )}
      {camera.status === 'granted' && showScanLine && <ScanLine size={side} />}
      {camera.status === 'denied' && <CameraNotice withSettings text={t('page.scan.noPermission')} />}
      {camera.status === 'missing' && <CameraNotice text={t('page.scan.noCamera')} />}
      {camera.status === 'failed' && <CameraNotice text={t('page.scan.startFailed', {reason: camera.message})} />}
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-black'],
  },
}))
