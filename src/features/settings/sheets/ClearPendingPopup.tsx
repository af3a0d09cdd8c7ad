import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {CheckBoxRect} from '@/ui/components/CheckBoxRect'
import {FooterButtonGroup} from '@/ui/components/FooterButtonGroup'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconWarningCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {FormSheet} from './FormSheet'
import {useClearPending} from './useClearPending'

interface ClearPendingProps {
  onClose: () => void
  onConfirm: () => void
}

/** The way out when a transaction stays pending in the wallet only. */
export function ClearPendingPopup({visible, onClose, onConfirm}: ClearPendingProps & {visible: boolean}) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  return (
    <FormSheet visible={visible} title={t('page.setting.clearPending')} style={styles.content} onClose={onClose}>
      <ClearPendingForm onClose={onClose} onConfirm={onConfirm} />
    </FormSheet>
  )
}

/** It goes with the sheet, so the box is never ticked at the next opening. */
function ClearPendingForm({onClose, onConfirm}: ClearPendingProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const [resetHistory, setResetHistory] = useState(false)
  const clear = useClearPending(onConfirm)
  return (
    <>
      <Text style={styles.description}>
        {`${t('page.setting.clearPendingDesc1')}\n\n${t('page.setting.clearPendingDesc2')}`}
      </Text>
      <View style={styles.warning}>
        <RcIconWarningCC width={18} height={18} color={colors2024['red-default']} />
        <Text style={styles.warningText}>{t('page.setting.clearPendingWarning')}</Text>
      </View>
      <TouchableView
        role="checkbox"
        aria-checked={resetHistory}
        style={styles.reset}
        onPress={() => setResetHistory(!resetHistory)}
      >
        <CheckBoxRect size={16} checked={resetHistory} />
        <Text style={styles.resetText}>{t('page.setting.clearPendingResetDesc')}</Text>
      </TouchableView>
      <FooterButtonGroup style={styles.footer} onCancel={onClose} onConfirm={() => void clear.run(resetHistory)} />
    </>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  content: {minHeight: 364},
  description: {...roundedFont(16, '400', 20), color: colors2024['neutral-body']},
  warning: {flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12, backgroundColor: colors2024['red-light-1']},
  warningText: {...roundedFont(14, '500', 18), flex: 1, color: colors2024['red-default']},
  reset: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8},
  resetText: {...roundedFont(14, '400', 18), flex: 1, color: colors2024['neutral-body']},
  footer: {padding: 0},
}))
