/*
 * Finds the component that draws the icon of a keyring type or wallet brand. `getWalletIcon` has
 * `getWalletIconKey` turn the name and the white flag into a key, then looks that key up in one
 * record of components. The record mixes ready-made drawings, bundled pictures and letters on a
 * grey disc, all behind the same optional width and height. Its components are made once, when the
 * module loads, so equal keys give the identical component and React keeps a mounted icon across
 * renders.
 */
import type {ComponentType} from 'react'
import {Image, type ImageSourcePropType} from 'react-native'
import {Circle, Svg, Text} from 'react-native-svg'
import keystone from '@/assets/wallets/keystone.png'
import ledger from '@/assets/wallets/ledger.png'
import onekey from '@/assets/wallets/onekey.png'
import safe from '@/assets/wallets/safe.png'
import {getWalletIconKey, WALLET_INFO, type WalletIconKey} from '@/core/accounts/walletInfo'
import {PrivateKeySVG, PrivateKeySVGLight, RcIconWatchAddress, SeedPhraseSVG, SeedPhraseSVGLight} from './addressIcons'
import {glyphIcon} from './glyphIcon'

interface WalletBrandIconProps {
  width?: number
  height?: number
}

export type WalletBrandIcon = ComponentType<WalletBrandIconProps>

/**
 * The size is set through the style, so the picture's own dimensions do not matter; a side that is
 * not given is 24.
 */
function PictureIcon({source, width = 24, height = 24}: WalletBrandIconProps & {source: ImageSourcePropType}) {
  return <Image source={source} style={{width, height}} />
}

/** Other makers' logos are not ours to ship: their wallets show the first letter of their name. */
function LetterIcon({brand, width = 24, height = 24}: WalletBrandIconProps & {brand: keyof typeof WALLET_INFO}) {
  // The drawing is laid out in a 24 by 24 box and scales with the view: at a width and height of
  // 48 the disc and the letter both double. `y` is the baseline of the letter, not its middle, so
  // it lies below 12.
  return (
    <Svg width={width} height={height} viewBox="0 0 24 24" aria-hidden>
      <Circle cx={12} cy={12} r={12} fill="#6A7587" />
      <Text x={12} y={16.5} textAnchor="middle" fontSize={13} fontWeight="500" fill="white">
        {WALLET_INFO[brand].name.slice(0, 1).toUpperCase()}
      </Text>
    </Svg>
  )
}

/**
 * The `Record` type makes the compiler ask for an entry for each `WalletIconKey`, so the lookup
 * needs no fallback of its own.
 */
const icons: Readonly<Record<WalletIconKey, WalletBrandIcon>> = {
  watch: RcIconWatchAddress,
  ledger: props => <PictureIcon source={ledger} {...props} />,
  onekey: props => <PictureIcon source={onekey} {...props} />,
  keystone: props => <PictureIcon source={keystone} {...props} />,
  safe: props => <PictureIcon source={safe} {...props} />,
  privateKey: PrivateKeySVG,
  privateKeyWhite: PrivateKeySVGLight,
  seedPhrase: SeedPhraseSVG,
  seedPhraseWhite: SeedPhraseSVGLight,
  // `brand` has to be a key of `WALLET_INFO`, because the letter is taken from the name stored
  // there and not from the key.
  Bitget: props => <LetterIcon brand="Bitget" {...props} />,
  MetaMask: props => <LetterIcon brand="MetaMask" {...props} />,
  TP: props => <LetterIcon brand="TP" {...props} />,
  Rainbow: props => <LetterIcon brand="Rainbow" {...props} />,
  imToken: props => <LetterIcon brand="imToken" {...props} />,
  Zerion: props => <LetterIcon brand="Zerion" {...props} />,
  MATHWALLET: props => <LetterIcon brand="MATHWALLET" {...props} />,
  TRUSTWALLET: props => <LetterIcon brand="TRUSTWALLET" {...props} />,
  UnknownWallet: glyphIcon('wallet', {color: '#6A7587'}),
}

/** Icon of a keyring type or a wallet brand. The white variant stands on the highlighted card. */
export function getWalletIcon(typeOrBrand?: string, isWhite?: boolean): WalletBrandIcon {
  return icons[getWalletIconKey(typeOrBrand, isWhite)]
}

/**
 * Calls no hook and returns a new object each time. In a dependency list use `RcWalletIcon`, which
 * stays the same for the same key, not the object around it.
 */
export function useWalletBrandLogo(brandName?: string): {RcWalletIcon: WalletBrandIcon} {
  return {RcWalletIcon: getWalletIcon(brandName)}
}
