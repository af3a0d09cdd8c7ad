import {encodeQR} from 'qr'
import {View} from 'react-native'
import {Path, Rect, Svg} from 'react-native-svg'

/** Black on white in every theme, with the blank border that scanners need inside `size`. */
export function QrCode({value, size, label}: {value: string; size: number; label: string}) {
  const rows = encodeQR(value, 'raw', {border: 4})
  const squares = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : '')))
  return (
    <View accessible role="img" aria-label={label}>
      <Svg width={size} height={size} viewBox={`0 0 ${rows.length} ${rows.length}`} aria-hidden>
        <Rect width={rows.length} height={rows.length} fill="white" />
        <Path d={squares.join('')} fill="black" />
      </Svg>
    </View>
  )
}
