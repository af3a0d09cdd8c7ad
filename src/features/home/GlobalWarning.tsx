import {useTranslation} from 'react-i18next'
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

interface GlobalWarningProps {
  hasError: boolean
  description: string
  style?: StyleProp<ViewStyle>
  /** Runs on a press. */
  onRefresh?: () => unknown
}

/** Says that the remote API cannot be reached. Whoever has read something in vain reads it again by itself. */
export function GlobalWarning({hasError, description, style, onRefresh}: GlobalWarningProps) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const {t} = useTranslation()
  if (!hasError) return null
  return (
    <View role="alert" style={[styles.ground, style]}>
      {/* The word alone would be too small a target, so the whole banner takes the press. */}
      <TouchableView style={styles.banner} onPress={onRefresh && (() => onRefresh())}>
        <RcIconWarningCircleCC width={18} height={18} color={colors2024['orange-default']} />
        <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.text}>
          <Text style={styles.title}>{t('component.globalWarning.serviceError.title')}</Text>
          {description} {onRefresh && <Text style={styles.link}>{t('component.globalWarning.buttonText')}</Text>}
        </Text>
      </TouchableView>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  // The banner's tint is see-through, and would turn muddy over a coloured header.
  ground: {borderRadius: 12, backgroundColor: colors2024['neutral-bg-1']},
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: colors2024['orange-light-1'],
  },
  text: {...roundedFont(13, '500', 18), flex: 1, color: colors2024['neutral-body']},
  title: {...roundedFont(13, '900', 18), color: colors2024['neutral-title-1']},
  link: {...roundedFont(13, '700', 18), color: colors2024['brand-default']},
}))
