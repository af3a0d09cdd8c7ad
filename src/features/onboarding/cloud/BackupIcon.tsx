/*
 * Draws the cloud's picture with a state around it: a spinning ring while something is under way,
 * a badge in the corner and a line of text below. `BackupIcon` derives all of it from `status` and
 * `design` and keeps no state. The design selects the palette for ring and text, while the badge
 * takes its colour from the classic palette in both. The picture's place has a fixed size, so the
 * ring can come and go without moving the text.
 */
import {type StyleProp, type TextStyle, View} from 'react-native'
import Svg, {Circle} from 'react-native-svg'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import type {Design} from '../success/openImportSuccess'
import {CloudPicture} from './CloudPicture'

/**
 * The keys are the statuses that have a badge, and the prop type is built from them. The colours
 * are names in the theme; those of `success` and `error` also colour the text, so they must exist
 * in the palettes of both designs. `downloading` has the same upward arrow as `uploading`, which
 * `Badge` turns round.
 */
const BADGES = {
  success: {Icon: glyphIcon('check', {strokeWidth: 3}), color: 'green-default'},
  error: {Icon: glyphIcon('x', {strokeWidth: 3}), color: 'red-default'},
  unlock: {Icon: glyphIcon('lock', {strokeWidth: 2.5}), color: 'blue-default'},
  uploading: {Icon: glyphIcon('moveUp', {strokeWidth: 3}), color: 'blue-default'},
  downloading: {Icon: glyphIcon('moveUp', {strokeWidth: 3}), color: 'blue-default'},
  info: {Icon: glyphIcon('info', {strokeWidth: 2.5}), color: 'orange-default'},
} as const

/**
 * Both in points; `ProgressRing` derives its radius and its dashes from them.
 */
const RING = {size: 100, track: 2.5}

interface BackupIconProps {
  design: Design
  /**
   * `loading` has the ring but no badge. Without a status there is neither.
   */
  status?: keyof typeof BADGES | 'loading'
  isGray?: boolean
  /** The grey iCloud picture shows an arrow. */
  isDown?: boolean
  description?: string
  /**
   * Applied last, so it can replace even the colour that follows from the status.
   */
  descriptionStyle?: StyleProp<TextStyle>
}

/** The cloud's picture with the state of a backup or a restore. */
export function BackupIcon({design, status, isGray = false, isDown, description, descriptionStyle}: BackupIconProps) {
  const {styles, colors, colors2024} = useTheme2024({getStyle})
  const isClassic = design === 'classic'
  const isUnderWay = status === 'uploading' || status === 'downloading' || status === 'loading'
  const palette = isClassic ? colors : colors2024
  // Only the two outcomes colour the text: `error` gives red and `success` green, while
  // `uploading`, for example, keeps the neutral title colour although its badge is blue.
  const textColor = palette[status === 'error' || status === 'success' ? BADGES[status].color : 'neutral-title-1']
  return (
    <View style={styles.box}>
      <View style={styles.place}>
        {isUnderWay && <ProgressRing color={isClassic ? colors['blue-default'] : colors2024['brand-default']} />}
        <View style={styles.picture}>
          {/* The ring needs room around the picture's corners. */}
          <CloudPicture width={64} height={64} color={isGray ? '#A5ABBA' : undefined} isDown={isGray && isDown} />
          {status && status !== 'loading' && <Badge status={status} isRinged={isClassic} />}
        </View>
      </View>
      {description ? (
        <Text
          role={status === 'error' ? 'alert' : 'status'}
          style={[styles.description, isClassic ? styles.medium : styles.bold, {color: textColor}, descriptionStyle]}
        >
          {description}
        </Text>
      ) : null}
    </View>
  )
}

function Badge({status, isRinged}: {status: keyof typeof BADGES; isRinged: boolean}) {
  const {styles, colors} = useTheme2024({getStyle})
  const {Icon, color} = BADGES[status]
  // The white border belongs to the classic design. The half turn makes the upward arrow point
  // down, and it turns the whole round badge, which shows only in the arrow.
  const look = [isRinged && styles.ringed, status === 'downloading' && styles.turned]
  return (
    <View style={[styles.badge, {backgroundColor: colors[color]}, look]}>
      <Icon width={16} height={16} color="#FFF" />
    </View>
  )
}

function ProgressRing({color}: {color: string}) {
  const {styles} = useTheme2024({getStyle})
  const {size, track} = RING
  // A stroke lies half on either side of its radius, so the radius is (100 - 2.5) / 2 = 48.75 and
  // the outer edge just touches the box at 50. The circumference is about 306. The dash of 100
  // covers roughly a third of it, and the gap of about 314 is longer than what remains, so a
  // single arc shows.
  const circle = {cx: size / 2, cy: size / 2, r: (size - track) / 2, fill: 'none', stroke: color, strokeWidth: track}
  return (
    <Spin style={styles.ring} turnTime={1400}>
      <Svg width={size} height={size}>
        <Circle {...circle} opacity={0.2} />
        <Circle {...circle} strokeDasharray={[size, size * Math.PI]} strokeLinecap="round" />
      </Svg>
    </Spin>
  )
}

/**
 * Spread into several styles below; `as const` keeps the values as the literals that the style
 * types ask for.
 */
const centred = {alignItems: 'center', justifyContent: 'center'} as const

/**
 * `place` and `ring` share the size of the drawn circle, and the absolute ring lies around the
 * smaller picture without pushing it aside.
 */
const getStyle = createGetStyles2024(() => ({
  box: {alignItems: 'center', gap: 16},
  place: {...centred, width: RING.size, height: RING.size},
  ring: {position: 'absolute', width: RING.size, height: RING.size},
  picture: {...centred, width: 80, height: 80},
  badge: {...centred, position: 'absolute', right: -5, bottom: -5, width: 28, height: 28, borderRadius: 14},
  ringed: {borderWidth: 2, borderColor: '#FFF'},
  turned: {transform: [{rotate: '180deg'}]},
  description: {textAlign: 'center'},
  bold: roundedFont(20, '700', 24),
  medium: {fontSize: 20, lineHeight: 24, fontWeight: '500'},
}))
