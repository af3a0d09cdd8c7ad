import {Image} from 'expo-image'
import {overTls} from '../secureFetch'
import type {PictureProps} from './PictureProps'

export type {PictureProps, PictureStyle} from './PictureProps'

export function Picture({source, style, fit = 'cover', position = 'center', onLoad, onError, label}: PictureProps) {
  return (
    <Image
      source={isAddress(source) ? {uri: overTls(source.uri)} : source}
      contentFit={fit}
      contentPosition={position}
      onLoad={onLoad}
      onError={onError}
      accessible={Boolean(label)}
      accessibilityLabel={label}
      style={style}
    />
  )
}

function isAddress(source: PictureProps['source']): source is {uri: string} {
  return typeof source === 'object' && 'uri' in source && Boolean(source.uri)
}
