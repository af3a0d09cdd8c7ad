/*
 * Draws a small pin on a tinted badge. It is positioned absolutely, so it takes no room in the
 * layout and lies in the corner of the view that directly holds it.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native'
import {ICONS_COMMON_2024} from '../icons/commonIcons'
import {createGetStyles2024} from '../theme/createGetStyles2024'
import {useTheme2024} from '../theme/useTheme2024'

/** Marks a pinned address in the top right corner of its card. */
export function WalletPin({style}: {style?: StyleProp<ViewStyle>}) {
  const {styles, colors2024} = useTheme2024({getStyle})
  return (
    <View style={[styles.badge, style]}>
      <ICONS_COMMON_2024.RcPinCC width={14} height={14} color={colors2024['brand-default']} />
    </View>
  )
}

/**
 * The top right radius of 16 matches the frame of `AddressItemShadowView`; a card with other
 * corners needs its own through `style`.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderBottomLeftRadius: 12,
    borderTopRightRadius: 16,
    backgroundColor: colors2024['brand-light-1'],
  },
}))
