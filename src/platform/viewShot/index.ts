import type {View} from 'react-native'

/** A small picture of the view, as a data address. Only phones have one: a browser cannot picture another site's frame. */
export async function takeViewShot(_view: View): Promise<string | undefined> {
  return undefined
}
