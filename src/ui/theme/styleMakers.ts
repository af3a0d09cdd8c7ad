import type {ViewStyle} from 'react-native'

export function makeProdBorder(color = 'blue'): ViewStyle {
  return {borderWidth: 1, borderColor: color}
}

type Direction = 'up' | 'down' | 'left' | 'right'

interface TriangleOptions {
  dir?: Direction
  size?: number
  color?: string
  backgroundColor?: string
}

/** A triangle that points to `dir`, made of one coloured border. */
export function makeTriangleStyle(options: Direction | TriangleOptions = {}): ViewStyle {
  const {
    dir = 'up',
    size = 6,
    color = 'blue',
    backgroundColor = 'transparent',
  } = typeof options === 'string' ? {dir: options} : options
  return {
    width: 0,
    height: 0,
    borderStyle: 'solid',
    borderWidth: size,
    borderTopColor: dir === 'down' ? color : backgroundColor,
    borderRightColor: dir === 'left' ? color : backgroundColor,
    borderBottomColor: dir === 'up' ? color : backgroundColor,
    borderLeftColor: dir === 'right' ? color : backgroundColor,
  }
}
