import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {LoadFailure} from '@/ui/components/LoadFailure'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {cloudTexts} from '../cloudTexts'
import type {useCloudBackups} from './useCloudBackups'

type LookAgainProps = Pick<ReturnType<typeof useCloudBackups>, 'status' | 'isWhole' | 'googleAccount' | 'retry'>

/**
 * For whoever misses a backup. A Google account answers for good, so another one can be searched. iCloud brings its
 * files to a new iPhone little by little. Neither phone reads the other one's cloud.
 */
export function LookAgain({status, isWhole, googleAccount, retry}: LookAgainProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const hasFailed = status === 'failed' || !isWhole
  const failure = status === 'failed' ? t('page.newAddress.seedPhrase.backupRestoreListFailed') : undefined
  return (
    <View>
      {(hasFailed || (status === 'empty' && !googleAccount)) && (
        <LoadFailure
          message={hasFailed ? failure : t('page.newAddress.seedPhrase.backupRestoreLate')}
          onRetry={retry}
          waitsForPress
        />
      )}
      {googleAccount && (
        <View style={styles.account}>
          {googleAccount.email && <Text style={styles.text}>{googleAccount.email}</Text>}
          <TouchableView style={styles.change} onPress={() => googleAccount.change()}>
            <Text style={styles.changeText}>{t('page.newAddress.seedPhrase.otherAccount')}</Text>
          </TouchableView>
        </View>
      )}
      {status === 'empty' && (
        <Text style={styles.text}>
          {t('page.newAddress.seedPhrase.backupRestoreOtherPhone', {phone: cloudTexts().otherPhone})}
        </Text>
      )}
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  account: {alignItems: 'center'},
  text: {...roundedFont(15, '400', 20), textAlign: 'center', color: colors2024['neutral-body']},
  change: {minHeight: 44, justifyContent: 'center', paddingHorizontal: 16},
  changeText: {...roundedFont(16, '700', 20), textAlign: 'center', color: colors2024['brand-default']},
}))
