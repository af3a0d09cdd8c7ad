import {CameraView} from 'expo-camera'
import {useLayoutEffect, useRef} from 'react'
import {StyleSheet} from 'react-native'
import type {QrCameraProps} from './Camera'

export function QrCamera({onRead, onUnavailable}: QrCameraProps) {
  // In a browser the library goes on calling the first listener that it was given.
  const latest = useRef(onRead)
  useLayoutEffect(() => {
    latest.current = onRead
  })
  return (
    <CameraView
      mute
      facing="back"
      barcodeScannerSettings={{barcodeTypes: ['qr']}}
      // For some kinds of content Android shortens `data` for display.
      onBarcodeScanned={({raw, data}) => latest.current(raw ?? data)}
      onMountError={onUnavailable}
      style={StyleSheet.absoluteFill}
    />
  )
}
