/*
 * Draws the avatar of an address, or the brand's picture alone where there is no avatar. The
 * corner badge and the default radius are designed for a width of 40 and scaled to the width the
 * icon really has. That starts as a guess from the props and is corrected by `onLayout`.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {Picture, type PictureStyle} from '@/platform/picture'
import {useTheme2024} from '../theme/useTheme2024'
import {getWalletAvator2024, getWalletIcon2024, showSubWalletIcon} from './walletPictures'

export interface WalletIconProps {
  /** Keyring type or brand name. */
  type?: string
  address?: string
  width?: number
  height?: number
  borderRadius?: number
  style?: PictureStyle
}

/** The picture of a wallet: that of its address, with the brand in a corner for devices. */
export function WalletIcon({type, address, width = 40, height = 40, borderRadius, style}: WalletIconProps) {
  const isLight = useTheme2024().appThemeMode === 'light'
  // `style` may be a nested list, so it is flattened before its width, height and radius can be
  // read.
  const own = StyleSheet.flatten(style)
  // Only a number can be used for scaling. With a width such as `'100%'` the first drawing is
  // scaled by `width`, until the layout is measured.
  const [measuredWidth, setMeasuredWidth] = useState(typeof own?.width === 'number' ? own.width : width)
  const avatar = getWalletAvator2024(type, isLight, address)
  const brandIcon = getWalletIcon2024(type, isLight)
  // At a width of 36, the badge of 19 becomes 17.1 and the radius of 14 becomes 12.6.
  const scaled = (size: number) => (size * measuredWidth) / 40
  // A radius from the caller is taken as it is, not scaled.
  const radius = borderRadius ?? scaled(14)
  const shape = {width, height, borderRadius: radius}

  // The brand's picture takes the whole shape here, so no badge repeats it.
  if (!avatar) return <Picture source={brandIcon} style={[shape, style]} />
  return (
    <View style={[shape, style]} onLayout={({nativeEvent}) => setMeasuredWidth(nativeEvent.layout.width)}>
      <Picture
        source={avatar}
        style={{
          width: own?.width ?? width,
          height: own?.height ?? height,
          borderRadius: own?.borderRadius ?? radius,
        }}
      />
      {showSubWalletIcon(type) && (
        <View
          style={[
            styles.badge,
            {
              top: -scaled(2),
              left: -scaled(2),
              width: scaled(19),
              height: scaled(19),
              borderWidth: scaled(2),
              borderRadius: scaled(5),
            },
          ]}
        >
          <Picture source={brandIcon} style={{width: scaled(15.7), height: scaled(15.7), borderRadius: scaled(5)}} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    borderColor: 'white',
  },
})
