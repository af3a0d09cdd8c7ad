import {Asset} from 'expo-asset'
import type {SyntheticEvent} from 'react'
import {unstable_createElement} from 'react-native-web'
import type {PictureProps} from './PictureProps'

export type {PictureProps, PictureStyle} from './PictureProps'

type PictureEvent = SyntheticEvent<HTMLImageElement>

/** A phone leaves the place of a failed picture empty; browsers would draw a torn one. Its label is still read. */
const BROWSER_MARK_HIDDEN = 'inset(100%)'

/** One element: a long list of tokens has two pictures in each row. */
export function Picture({source, style, fit = 'cover', position, onLoad, onError, label = ''}: PictureProps) {
  return unstable_createElement('img', {
    src: addressOf(source),
    alt: label,
    loading: 'lazy',
    decoding: 'async',
    draggable: false,
    onLoad: (event: PictureEvent) => {
      event.currentTarget.style.clipPath = ''
      onLoad?.()
    },
    onError: (event: PictureEvent) => {
      event.currentTarget.style.clipPath = BROWSER_MARK_HIDDEN
      onError?.()
    },
    style: [{objectFit: fit, objectPosition: position}, style],
  })
}

function addressOf(source: PictureProps['source']): string | undefined {
  if (typeof source === 'number') return Asset.fromModule(source).uri
  return Array.isArray(source) ? source[0]?.uri : source.uri
}
