import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Spin} from '@/ui/components/Spin'
import {SpokenText} from '@/ui/components/SpokenText'
import {Text} from '@/ui/components/Text'
import {GnosisSupportChainList} from '@/ui/import/GnosisSupportChainList'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import type {SafeImport} from './useImportSafeAddress'

/** Below the field: that the search runs, what is wrong, or where the Safe was found. */
export function LookUpNote({safe, isClassic = false}: {safe: SafeImport; isClassic?: boolean}) {
  const {t} = useTranslation()
  const {styles, colors} = useThemeStyles(getStyles)
  if (safe.isLoading) {
    return (
      <View style={[styles.note, styles.loading]}>
        <Spin color={colors['neutral-body']} style={styles.spinner} />
        <Text style={styles.text}>{t('page.importSafe.loading')}</Text>
      </View>
    )
  }
  if (safe.error) return <SpokenText style={[styles.note, styles.text, styles.error]}>{safe.error}</SpokenText>
  return safe.chains ? <GnosisSupportChainList data={safe.chains} isClassic={isClassic} style={styles.note} /> : null
}

const getStyles = createGetStyles(colors => ({
  note: {alignSelf: 'stretch', marginTop: 12},
  loading: {flexDirection: 'row', alignItems: 'center', gap: 6},
  spinner: {width: 16, height: 16},
  text: {...roundedFont(14, '400', 18), flexShrink: 1, color: colors['neutral-body']},
  error: {color: colors['red-default']},
}))
