import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import defaultToken from '@/assets/tokens/default.png'
import defaultTokenDark from '@/assets/tokens/default_dark.png'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {Picture, type PictureStyle} from '@/platform/picture'
import {createGetStyles} from '../theme/createGetStyles'
import {useThemeStyles} from '../theme/useThemeStyles'
import {TestnetChainLogo} from './TestnetChainLogo'

interface AssetAvatarProps {
  /** Server id of the token's chain, which stands in a corner. */
  chain?: ChainServerId | null
  chainIconPosition?: 'tl' | 'tr' | 'bl' | 'br'
  logo?: string | null
  chainSize?: number
  size?: number
  style?: PictureStyle
  logoStyle?: PictureStyle
  innerChainStyle?: PictureStyle
  /** Of the token, in rows that are used again for others: a new key forgets that a logo failed. */
  recyclingKey?: string
}

/** The logo of a token. Once a logo has failed to load, the avatar shows the default picture for good. */
export function AssetAvatar({
  chain: chainServerId,
  chainIconPosition = 'br',
  logo,
  chainSize = 12,
  size = 28,
  style,
  logoStyle,
  innerChainStyle,
  recyclingKey,
}: AssetAvatarProps) {
  const {styles, isLight} = useThemeStyles(getStyles)
  const chain = useFindChain({serverId: chainServerId || null})
  const box = {width: size, height: size, borderRadius: StyleSheet.flatten(logoStyle)?.borderRadius ?? size / 2}
  const badge = {width: chainSize, height: chainSize, borderRadius: chainSize / 2}
  const badgeStyle = [styles.chain, styles[chainIconPosition], innerChainStyle, badge]

  // The pictures have no views of their own around them: long lists are full of avatars.
  return (
    <View style={[styles.avatar, style]}>
      <TokenLogo key={recyclingKey} logo={logo} isLight={isLight} style={[styles.logo, logoStyle, box]} />
      {chain?.isTestnet ? (
        <View style={badgeStyle}>
          <TestnetChainLogo name={chain.name} size={chainSize} />
        </View>
      ) : null}
      {chain?.logo && !chain.isTestnet ? <Picture source={{uri: chain.logo}} style={badgeStyle} /> : null}
    </View>
  )
}

interface TokenLogoProps {
  logo?: string | null
  isLight: boolean
  style: PictureStyle
}

function TokenLogo({logo, isLight, style}: TokenLogoProps) {
  const [hasFailed, setHasFailed] = useState(false)
  if (!logo || hasFailed) return <DefaultToken isLight={isLight} style={style} />
  return <Picture source={{uri: logo}} onError={() => setHasFailed(true)} style={style} />
}

interface DefaultTokenProps {
  size?: number
  style?: PictureStyle
  isLight?: boolean
}

export function DefaultToken({size = 28, style, isLight = true}: DefaultTokenProps) {
  return <Picture source={isLight ? defaultToken : defaultTokenDark} style={[{width: size, height: size}, style]} />
}

const getStyles = createGetStyles(colors => ({
  avatar: {position: 'relative'},
  logo: {backgroundColor: colors['neutral-bg-1']},
  chain: {position: 'absolute', backgroundColor: colors['neutral-bg-2']},
  tl: {left: -2, top: -2},
  tr: {right: -2, top: -2},
  bl: {left: -2, bottom: -2},
  br: {right: -2, bottom: -2},
}))
