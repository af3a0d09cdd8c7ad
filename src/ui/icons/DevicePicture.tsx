/*
 * Draws the device that `hdType` names, as a vector picture that screen readers skip. The sketches
 * are elements built once, when the module loads, and each drawing puts the chosen one into an
 * `Svg` of its own. Because the table is a `Record` over the device kinds, a new kind does not
 * compile until it has a sketch.
 */
import type {ReactNode} from 'react'
import {Circle, G, Path, Rect, Svg} from 'react-native-svg'
import type {DeviceKind} from '@/core/hardware/DeviceKind'

/**
 * The four colours that the sketches share: casing, outline, display and what is lit on it. They
 * are fixed, so the pictures look the same in a light and a dark theme.
 */
const BODY = '#2B3040'
const EDGE = '#8A92A6'
const SCREEN = '#0E1118'
const LIT = '#FFFFFF'

/** Our own sketches, on a square of 140. */
const SKETCHES: Record<DeviceKind['hdType'], ReactNode> = {
  ledger: (
    <G transform="rotate(-20 70 70)">
      <Rect x={10} y={51} width={120} height={38} rx={8} fill={BODY} stroke={EDGE} strokeWidth={1.5} />
      <Circle cx={25} cy={70} r={7} fill="none" stroke={EDGE} strokeWidth={2} />
      <Rect x={39} y={59} width={48} height={22} rx={3} fill={SCREEN} />
      <Path d="M47 66h32M52 74h22" stroke={LIT} strokeWidth={2.5} strokeLinecap="round" />
      <Path d="M112 50h14a5 5 0 0 1 5 5v30a5 5 0 0 1-5 5h-14a20 20 0 0 1 0-40z" fill="#C5CBD9" />
      <Circle cx={112} cy={70} r={8} fill={BODY} />
    </G>
  ),
  onekey: (
    <G>
      <Rect x={34} y={14} width={72} height={112} rx={12} fill={BODY} stroke={EDGE} strokeWidth={1.5} />
      <Rect x={43} y={26} width={54} height={38} rx={4} fill={SCREEN} />
      <Path d="M54 40h32M60 50h20" stroke={LIT} strokeWidth={2.5} strokeLinecap="round" />
      {[50, 63, 77, 90].map(x => (
        <Circle key={x} cx={x} cy={108} r={4} fill={x === 90 ? '#4CCB8F' : EDGE} />
      ))}
    </G>
  ),
  keystone: (
    <G>
      <Rect x={34} y={12} width={72} height={116} rx={10} fill={BODY} stroke={EDGE} strokeWidth={1.5} />
      <Rect x={41} y={20} width={58} height={92} rx={4} fill={SCREEN} />
      <Path d="M53 44h12v12H53zM75 44h12v12H75zM53 66h12v12H53z" fill="none" stroke={LIT} strokeWidth={3} />
      <Path d="M74 65h6v6h-6zM82 73h6v6h-6z" fill={LIT} />
      <Rect x={52} y={94} width={36} height={8} rx={4} fill="#5AA9FF" />
    </G>
  ),
}

/**
 * The view box stays at 140 whatever `size` is, so the sketch scales as a whole: at 70 an outline
 * of 1.5 is drawn 0.75 wide.
 */
export function DevicePicture({hdType, size = 140}: {hdType: DeviceKind['hdType']; size?: number}) {
  return (
    <Svg width={size} height={size} viewBox="0 0 140 140" aria-hidden>
      {SKETCHES[hdType]}
    </Svg>
  )
}
