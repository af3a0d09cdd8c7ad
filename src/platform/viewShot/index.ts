import type {View} from 'react-native'

/**
 * A picture of the view, as a data address, to be drawn in that width. Only phones have one: a browser cannot picture
 * another site's frame.
 */
export async function takeViewShot(_view: View, _width: number): Promise<string | undefined> {
  return undefined
}
