import {View} from 'react-native'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

/** The number of pending transactions, inside a turning ring. */
export function HomePendingBadge({number}: {number: number}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View testID="pending-badge" style={styles.badge}>
      <Spin color={colors2024['orange-default']} style={styles.ring} />
      <Text allowFontScaling={false} style={styles.number}>
        {number}
      </Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  badge: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
  // The drawing has a margin: at this size its ring fills the badge.
  ring: {position: 'absolute', top: -3, left: -3, width: 30, height: 30},
  number: {...roundedFont(12, '700', 16), color: colors2024['orange-default']},
}))
