import {View} from 'react-native'
import type {IconComponent} from '../icons/glyphIcon'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'
import {ListItem} from './ListItem'

/** One of the few ways to do something that a sheet offers. */
export function MethodCard({title, Icon, onPress}: {title: string; Icon: IconComponent; onPress: () => void}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  const icon = (
    <View style={styles.icon}>
      <Icon width={22} height={22} color={colors2024['brand-default']} />
    </View>
  )
  return <ListItem disableArrow title={title} Icon={icon} style={styles.card} onPress={onPress} />
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {
    minHeight: 80,
    paddingHorizontal: 20,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors2024['neutral-line'],
    backgroundColor: colors2024['neutral-bg-1'],
  },
  icon: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors2024['brand-light-1'],
  },
}))
