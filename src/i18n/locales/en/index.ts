import {background} from './background'
import {bluetooth} from './bluetooth'
import {common} from './common'
import {component} from './component'
import {constant} from './constant'
import {global} from './global'
import {native} from './native'
import {page} from './page'
import {screens} from './screens'

/** Every text of the app in English: the reference that the other languages are made from and fall back to. */
export const en = {
  screens,
  page,
  component,
  native,
  global,
  background,
  constant,
  bluetooth,
  common,
  hour: 'hour',
  min: 'min',
  ago: 'ago',
}
