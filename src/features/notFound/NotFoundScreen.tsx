/*
 * Shows the disc icon and one translated line below it, and offers no action of its own.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {Icon404} from './Icon404'

/** For links that lead nowhere. */
export function NotFoundScreen() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.screen}>
      <Icon404 />
      <Text style={styles.text}>{t('page.component.notInApp')}</Text>
    </View>
  )
}

/**
 * A percentage in paddingTop is taken from the width of the parent, not its height: 400 wide gives
 * 180. It wins over the general padding of 20, which holds for the other sides.
 */
const getStyle = createGetStyles2024(({colors, colors2024}) => ({
  screen: {
    flex: 1,
    alignItems: 'center',
    padding: 20,
    paddingTop: '45%',
    gap: 4,
    backgroundColor: colors['neutral-bg-1'],
  },
  text: {fontSize: 15, fontWeight: '600', textAlign: 'center', color: colors2024['blue-light-1']},
}))
