import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {KeystoneScanner, type ScannedRecord} from '@/features/scanner/KeystoneScanner'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const RcIconBackCC = glyphIcon('chevronLeft')

/** Scans the signature that the device shows. */
export function Reader({onScan, onBack}: {onScan: (record: ScannedRecord) => void; onBack: () => void}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.reader}>
      <View style={styles.head}>
        <TouchableView aria-label={t('global.backButton')} style={styles.back} onPress={() => onBack()}>
          <RcIconBackCC color={colors['neutral-body']} />
        </TouchableView>
        <Text style={styles.text}>{t('page.signFooterBar.qrcode.afterSignDesc')}</Text>
      </View>
      <KeystoneScanner size={200} onRecord={onScan} />
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  reader: {alignItems: 'center', gap: 24},
  head: {flexDirection: 'row', alignSelf: 'stretch', alignItems: 'center', paddingRight: 48},
  back: {width: 48, height: 48, justifyContent: 'center'},
  text: {...roundedFont(15, '400', 20), flex: 1, textAlign: 'center', color: colors['neutral-body']},
}))
