/*
 * Draws a star on a tinted tab in a corner of its parent. It is announced as an image with a label
 * and handles no press.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const StarIcon = glyphIcon('star', {filled: true, size: 10})

/** The star in the upper right corner of a pinned token. */
export function FavoriteMark() {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View role="img" aria-label={t('page.singleHome.favorite')} style={styles.corner}>
      <StarIcon color={colors2024['orange-default']} />
    </View>
  )
}

/**
 * The top right radius of 16 equals the one in cardStyle, so the tab follows the corner of such a
 * card. Change the two together.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  corner: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 32,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopRightRadius: 16,
    borderBottomLeftRadius: 10,
    backgroundColor: colors2024['orange-light-4'],
  },
}))
