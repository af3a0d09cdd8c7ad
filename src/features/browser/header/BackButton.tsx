/*
 * Draws a back icon in a touch area of 44 by 44 and leaves the navigation to the caller's handler;
 * the translated label gives the bare icon a name for screen readers.
 */
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {TouchableView} from '@/ui/components/TouchableView'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {RcIconBackCC} from '../sites/browserIcons'

export function BackButton({onPress}: {onPress(): void}) {
  const {colors2024} = useTheme2024()
  const {t} = useTranslation()
  return (
    <TouchableView aria-label={t('global.backButton')} style={styles.button} onPress={onPress}>
      <RcIconBackCC color={colors2024['neutral-title-1']} />
    </TouchableView>
  )
}

const styles = StyleSheet.create({
  button: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
})
