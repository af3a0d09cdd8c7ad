import type {PictureProps} from './PictureProps'

export type {PictureProps, PictureStyle} from './PictureProps'

/** A picture that is kept once it was loaded. */
export function Picture(_props: PictureProps): React.ReactNode {
  return null
}
