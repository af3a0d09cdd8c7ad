import {type ImageSourcePropType, View} from 'react-native'
import {Picture} from '@/platform/picture'

interface AllAddressIconProps {
  /** From the left. Each lies over the one before it. */
  imageSourceList: readonly ImageSourcePropType[]
  size: number
  /** From the left edge of one picture to that of the next. */
  imageGap: number
}

/** The pictures of a few accounts in a pile. */
export function AllAddressIcon({imageSourceList, size, imageGap}: AllAddressIconProps) {
  return (
    <View style={{flexDirection: 'row'}}>
      {imageSourceList.map((source, index) => (
        <Picture
          // biome-ignore lint/suspicious/noArrayIndexKey: two accounts may have the same picture
          key={index}
          source={source}
          style={{width: size, height: size, borderRadius: 8, marginLeft: index && imageGap - size}}
        />
      ))}
    </View>
  )
}
