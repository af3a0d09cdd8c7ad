import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {FooterButton} from '@/ui/classic/FooterButton'

/** The foot of a sheet, which leaves the room below it itself. */
export function ConfirmFooter({disabled, onPress}: {disabled: boolean; onPress: () => void}) {
  const {t} = useTranslation()
  return <FooterButton title={t('global.confirm')} disabled={disabled} onPress={onPress} footerStyle={styles.footer} />
}

const styles = StyleSheet.create({footer: {paddingBottom: 0}})
