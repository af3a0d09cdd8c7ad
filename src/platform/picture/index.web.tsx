import {Asset} from 'expo-asset'
import {unstable_createElement} from 'react-native-web'
import type {PictureProps} from './PictureProps'

export type {PictureProps, PictureStyle} from './PictureProps'

/** One element: a long list of tokens has two pictures in each row. */
export function Picture({source, style, fit = 'cover', position, onLoad, onError, label = ''}: PictureProps) {
  return unstable_createElement('img', {
    src: addressOf(source),
    alt: label,
    loading: 'lazy',
    decoding: 'async',
    draggable: false,
    onLoad,
    onError,
    style: [{objectFit: fit, objectPosition: position}, style],
  })
}

function addressOf(source: PictureProps['source']): string | undefined {
  if (typeof source === 'number') return Asset.fromModule(source).uri
  return Array.isArray(source) ? source[0]?.uri : source.uri
}
