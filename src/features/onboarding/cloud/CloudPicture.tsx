import Svg, {Path} from 'react-native-svg'
import {osName} from '@/platform/os'
import type {IconProps} from '@/ui/icons/glyphIcon'

const CLOUD = 'M18 19.5H6.5a5.5 5.5 0 0 1-.9-10.93 6.75 6.75 0 0 1 13 .98A5 5 0 0 1 18 19.5Z'
const ARROW_DOWN = 'M11 9h2v4h2.5L12 17l-3.5-4H11Z'

/** The three bands of the triangle. In one colour they differ by their opacity. */
const DRIVE_BANDS = [
  {d: 'M8.3 2.5 1 15.2l3.7 6.3L12 8.8Z', fill: '#1FA463', opacity: 0.8},
  {d: 'M8.3 2.5h7.4L23 15.2h-7.3Z', fill: '#FFC107', opacity: 0.55},
  {d: 'M8.3 15.2H23l-3.7 6.3H4.7Z', fill: '#4285F4', opacity: 1},
]

/** iCloud or Google Drive, in its own colours unless it is given one. `isDown` puts an arrow into the cloud. */
export function CloudPicture({color, isDown = false, ...svg}: IconProps & {isDown?: boolean}) {
  return (
    <Svg viewBox="0 0 24 24" aria-hidden {...svg}>
      {osName() === 'ios' ? (
        <Path d={isDown ? CLOUD + ARROW_DOWN : CLOUD} fillRule="evenodd" fill={color ?? '#3693F3'} />
      ) : (
        DRIVE_BANDS.map(({d, fill, opacity}) => (
          <Path key={d} d={d} fill={color ?? fill} opacity={color ? opacity : 1} />
        ))
      )}
    </Svg>
  )
}
