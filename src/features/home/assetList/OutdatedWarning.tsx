import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {GlobalWarning} from '../GlobalWarning'

/** Says that what stands below it could not be brought up to date. */
export function OutdatedWarning({onRefresh}: {onRefresh: () => unknown}) {
  const {t} = useTranslation()
  const description = t('component.globalWarning.networkError.globalDesc')
  return <GlobalWarning hasError description={description} onRefresh={onRefresh} style={styles.warning} />
}

const styles = StyleSheet.create({
  warning: {marginHorizontal: 16, marginBottom: 13},
})
