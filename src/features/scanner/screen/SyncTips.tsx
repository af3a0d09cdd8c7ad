import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {Text} from '@/ui/components/Text'

/** What to do before the first part of the code was read, and how far it is afterwards. */
export function SyncTips({progress}: {progress: number}) {
  const {t} = useTranslation()
  const percent = `${Math.round(progress * 100)}%`
  return (
    <View aria-live="polite" style={styles.tips}>
      {progress > 0 ? (
        <Text style={[styles.line, styles.progress]}>{t('page.syncExtension.syncingProgress', {percent})}</Text>
      ) : (
        <Text style={styles.line}>{t('page.syncExtension.scanTips1')}</Text>
      )}
      <Text style={styles.line}>{t(`page.syncExtension.${progress > 0 ? 'syncingTips' : 'scanTips2'}`)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  // The camera box keeps its place when the texts change.
  tips: {minHeight: 96, gap: 8, paddingHorizontal: 20},
  line: {fontSize: 14, lineHeight: 22, textAlign: 'center', color: '#F7FAFC'},
  progress: {fontSize: 17, fontWeight: '700'},
})
