/*
 * Fills the scanner route with one of two scanners, chosen by the `syncExtension` parameter. The
 * plain one hands over the first text it reads and goes back. The other collects an animated code
 * over many reads and shows its progress below the camera.
 */
import {View} from 'react-native'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {QRCodeScanner} from './QRCodeScanner'
import {SyncTips} from './screen/SyncTips'
import {useHandOver} from './screen/useHandOver'
import {useSyncScan} from './screen/useSyncScan'

/** Reads one QR code for the screen that opened it, or the animated code of the browser extension. */
export function ScannerScreen() {
  const {styles} = useThemeStyles(getStyles)
  const {syncExtension} = useRouteParams<'Scanner'>()
  return <View style={styles.screen}>{syncExtension ? <SyncScan /> : <PlainScan />}</View>
}

/**
 * `handOver` takes effect once, so the repeated reads of a code in view do not go back several
 * times. An empty list of codes is ignored.
 */
function PlainScan() {
  const {styles} = useThemeStyles(getStyles)
  const navigation = useFernoAppNavigation()
  const {handOver} = useHandOver(() => navigation.goBack())
  return <QRCodeScanner containerStyle={styles.camera} onCodeScanned={([code]) => code && handOver(code.value)} />
}

function SyncScan() {
  const {styles} = useThemeStyles(getStyles)
  const {onCodeScanned, progress, hasFailed, retry} = useSyncScan()
  // The retry view replaces the camera altogether, because no part can be read without the
  // decoder.
  if (hasFailed) return <LoadFailure style={styles.failure} onRetry={retry} waitsForPress />
  return (
    <>
      <QRCodeScanner containerStyle={styles.camera} onCodeScanned={onCodeScanned} showScanLine={progress > 0} />
      <SyncTips progress={progress} />
    </>
  )
}

/**
 * Swaps the last number before the closing bracket: `rgba(10, 20, 30, 1)` becomes `rgba(10, 20,
 * 30, 0.5)`. The color must carry an alpha value, as in `rgb(10, 20, 30)` the blue part would be
 * replaced. A hex color comes back unchanged.
 */
const halfOpaque = (rgba: string) => rgba.replace(/[\d.]+\)$/, '0.5)')

const getStyles = createGetStyles(colors => ({
  screen: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors['neutral-black']},
  camera: {marginBottom: 40, borderColor: halfOpaque(colors['neutral-line'])},
  failure: {padding: 24, borderRadius: 16, backgroundColor: colors['neutral-bg-1']},
}))
