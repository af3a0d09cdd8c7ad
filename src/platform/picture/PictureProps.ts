import type {FlexStyle, ImageRequireSource, ImageSourcePropType, StyleProp} from 'react-native'

/** What a photo, a drawing and a view can all wear. */
export type PictureStyle = StyleProp<
  Omit<FlexStyle, 'overflow'> & {borderRadius?: number; opacity?: number; backgroundColor?: string}
>

export interface PictureProps {
  /** Address of a picture, or one of the app's own. */
  source: {uri: string} | ImageRequireSource | ImageSourcePropType
  style?: PictureStyle
  /** How it fills its place: cut to cover it, or whole within it. */
  fit?: 'cover' | 'contain'
  /** What stays in sight of a picture that is cut. */
  position?: 'center' | 'top'
  onLoad?: () => void
  onError?: () => void
  /** Read to people who do not see it. Without it the picture is an ornament. */
  label?: string
}
