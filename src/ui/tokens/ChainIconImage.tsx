import {type ImageSourcePropType, type StyleProp, View, type ViewStyle} from 'react-native'
import type {ChainEnum, ChainId, ChainServerId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {Picture, type PictureStyle} from '@/platform/picture'
import {RPCStatusBadge, type RPCStatusBadgeProps} from './RPCStatusBadge'
import {TestnetChainLogo} from './TestnetChainLogo'

interface ChainIconFastImageProps {
  /** One of the three keys is enough. */
  chainId?: ChainId
  chainEnum?: ChainEnum
  chainServerId?: ChainServerId
  /** In place of the chain's logo. */
  source?: ImageSourcePropType
  size?: number
  style?: PictureStyle
}

interface ChainIconImageProps extends ChainIconFastImageProps, Pick<RPCStatusBadgeProps, 'badgeSize' | 'badgeStyle'> {
  /** Marks the icon with the state of the chain's custom endpoint. */
  isShowRPCStatus?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/** The logo of a chain in a box of its size. */
export function ChainIconImage({
  isShowRPCStatus = false,
  containerStyle,
  badgeStyle,
  badgeSize,
  ...icon
}: ChainIconImageProps) {
  const {size = 20} = icon
  const chain = useFindChain({id: icon.chainId, enum: icon.chainEnum, serverId: icon.chainServerId})
  if (isShowRPCStatus && !chain?.isTestnet) {
    return (
      <RPCStatusBadge
        chainEnum={chain?.enum}
        size={size}
        style={containerStyle}
        badgeStyle={badgeStyle}
        badgeSize={badgeSize}
      >
        <ChainIconFastImage {...icon} />
      </RPCStatusBadge>
    )
  }
  return (
    <View style={[{width: size, height: size}, containerStyle]}>
      <ChainIconFastImage {...icon} />
    </View>
  )
}

/** The logo alone. */
export function ChainIconFastImage({
  chainId,
  chainEnum,
  chainServerId,
  source,
  size = 20,
  style,
}: ChainIconFastImageProps) {
  const chain = useFindChain({id: chainId, enum: chainEnum, serverId: chainServerId})
  if (chain?.isTestnet) return <TestnetChainLogo name={chain.name} size={size} style={style} />
  const logo = source ?? (chain?.logo ? {uri: chain.logo} : undefined)
  const sizes = {width: size, height: size}
  if (!logo) return <View style={sizes} />
  return <Picture label={chain?.name} source={logo} style={[sizes, style]} />
}

ChainIconImage.Fast = ChainIconFastImage
