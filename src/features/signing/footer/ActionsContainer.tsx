import type {PropsWithChildren} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import {useCancelButton} from '@/core/signing/approval/useCancelButton'
import {Button} from '@/ui/classic/Button'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import type {ActionRowProps} from './ActionRowProps'
import {footerButtonStyles} from './footerButtonStyles'

const MoreChoicesIcon = glyphIcon('chevronDown', {size: 16})

/** The footer's row of buttons: Cancel, then the one that signs. */
export function ActionsContainer(props: PropsWithChildren<Pick<ActionRowProps, 'onCancel' | 'isMiniSignTx'>>) {
  const {onCancel, isMiniSignTx, children} = props
  const {t} = useTranslation()
  const colors = useThemeColors()
  const {hasChoices, onPress} = useCancelButton('CANCEL_APPROVAL', onCancel)
  if (isMiniSignTx) return children
  return (
    <View style={styles.row}>
      <Button
        ghost
        iconRight
        title={t('global.cancelButton')}
        icon={hasChoices && <MoreChoicesIcon color={colors['blue-default']} />}
        onPress={onPress}
        containerStyle={styles.cancel}
        buttonStyle={footerButtonStyles.button}
        titleStyle={footerButtonStyles.title}
        iconContainerStyle={styles.arrow}
      />
      <View style={styles.main}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 12},
  cancel: {flex: 2},
  arrow: {marginLeft: 4, marginRight: 0},
  main: {flex: 3},
})
