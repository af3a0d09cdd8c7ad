import {registerAppScreen} from '../registerAppScreen'
import {overlays} from '../screens'

const components = overlays.map(loader => registerAppScreen({loader}))

export function Overlays() {
  // The list is fixed, and some of them may be the same component.
  // biome-ignore lint/suspicious/noArrayIndexKey: see above
  return components.map((Overlay, index) => <Overlay key={index} />)
}
