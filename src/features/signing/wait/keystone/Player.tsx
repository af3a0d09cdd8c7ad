import {useEffect, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {ActivityIndicator, View} from 'react-native'
import type {QRSignRequest} from '@/core/hardware/keystone/signRequest'
import {useBcUr} from '@/core/scanner/useBcUr'
import {reportError} from '@/platform/crashReports'
import {showToSimulatedKeystone} from '@/platform/keystone'
import {Button} from '@/ui/components/Button'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {QrCode} from '@/ui/components/QrCode'
import {Text} from '@/ui/components/Text'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const SIZE = 230
const FRAGMENT_BYTES = 200
const FRAME_MS = 100

interface PlayerProps {
  /** Absent while the request is being made. */
  payload?: QRSignRequest['payload']
  brand: string
  onSign: () => void
}

/** Shows a request for the device to scan. */
export function Player({payload, brand, onSign}: PlayerProps) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  return (
    <View style={styles.player}>
      <Text style={styles.text}>{t('page.signFooterBar.qrcode.qrcodeDesc', {brand})}</Text>
      <View style={styles.code}>
        <AnimatedCode payload={payload} />
      </View>
      <Button
        title={t('page.signFooterBar.qrcode.getSig')}
        disabled={!payload}
        buttonStyle={styles.button}
        titleStyle={styles.buttonTitle}
        onPress={() => onSign()}
      />
    </View>
  )
}

/** The parts never end: later ones mix the earlier, so that a camera may miss any of them. */
function AnimatedCode({payload}: Pick<PlayerProps, 'payload'>) {
  const {t} = useTranslation()
  const {data: codec, isError, refetch} = useBcUr()
  const [part, setPart] = useState<string>()

  useEffect(() => {
    if (!codec || !payload) return
    const encoder = new codec.UREncoder(new codec.UR(Buffer.from(payload.cbor, 'hex'), payload.type), FRAGMENT_BYTES)
    function showNext() {
      // Capital letters give a smaller code.
      const next = encoder.nextPart().toUpperCase()
      setPart(next)
      showToSimulatedKeystone(next).catch(reportError)
    }
    showNext()
    const timer = setInterval(showNext, FRAME_MS)
    return () => clearInterval(timer)
  }, [codec, payload])

  if (isError) return <LoadFailure onRetry={refetch} />
  if (!payload || !part) return <ActivityIndicator size="large" aria-label={t('global.loading')} />
  return <QrCode value={part} size={SIZE} label={t('page.signFooterBar.qrcode.requestCode')} />
}

const getStyles = createGetStyles(colors => ({
  player: {gap: 8, marginTop: -6},
  text: {...roundedFont(13, '400', 16), textAlign: 'center', color: colors['neutral-body']},
  code: {height: SIZE, alignItems: 'center', justifyContent: 'center'},
  button: {height: 48},
  buttonTitle: roundedFont(17, '700', 22),
}))
