import {useTranslation} from 'react-i18next'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

const FlashIcon = glyphIcon('zap', {size: 18})

/** Leads from the form of a network to the public list. */
export function QuickAddButton({onPress}: {onPress: () => void}) {
  const {styles, colors} = useThemeStyles(getStyles)
  const {t} = useTranslation()
  return (
    <TouchableView style={styles.row} onPress={onPress}>
      <FlashIcon color={colors['blue-default']} />
      <Text style={styles.text}>{t('page.customRpc.EditCustomTestnetModal.quickAdd')}</Text>
      <RcArrowRight width={18} height={18} />
    </TouchableView>
  )
}

const getStyles = createGetStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 12,
    borderRadius: 6,
    backgroundColor: colors['blue-light-1'],
  },
  text: {flex: 1, fontSize: 15, fontWeight: '500', color: colors['neutral-title-1']},
}))
