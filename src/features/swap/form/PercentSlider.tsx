import Slider from '@react-native-community/slider'
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {movedByKeys} from '@/platform/pressing'
import {Text} from '@/ui/components/Text'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const WIDTH = 126
const THUMB = 20
const BUBBLE_WIDTH = 80

interface PercentSliderProps {
  value: number
  onChange: (percent: number, hasEnded: boolean) => void
  disabled: boolean
}

/** Sets an amount as a share of the balance. */
export function PercentSlider({value, onChange, disabled}: PercentSliderProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const [isSliding, setIsSliding] = useState(false)

  function end(percent: number) {
    setIsSliding(false)
    onChange(percent, true)
  }

  const byKeys = movedByKeys(steps => {
    const percent = Math.min(Math.max(value + steps, 0), 100)
    if (percent !== value) onChange(percent, true)
  })

  return (
    <View style={styles.row}>
      <Slider
        {...(!disabled && byKeys)}
        aria-label={t('page.swap.shareOfBalance')}
        aria-valuenow={value}
        value={value}
        maximumValue={100}
        step={1}
        tapToSeek={!disabled}
        disabled={disabled}
        onSlidingStart={() => setIsSliding(true)}
        // A screen reader moves the thumb without a slide.
        onValueChange={percent => onChange(percent, !isSliding)}
        onSlidingComplete={end}
        minimumTrackTintColor={colors2024['brand-default']}
        maximumTrackTintColor={colors2024['neutral-line']}
        thumbTintColor={colors2024[disabled ? 'brand-disable' : 'brand-default']}
        style={styles.slider}
      />
      <Text selectable={false} style={styles.percent}>
        {value}%
      </Text>
      {isSliding && <BubbleWithText slide={value} />}
    </View>
  )
}

/** Stands over the thumb, which a finger hides. */
function BubbleWithText({slide}: {slide: number}) {
  const {styles} = useTheme2024({getStyle})
  const centre = THUMB / 2 + ((WIDTH - THUMB) * slide) / 100
  return (
    <View aria-hidden style={[styles.place, {left: centre - BUBBLE_WIDTH / 2}]}>
      <View style={styles.bubble}>
        <Text numberOfLines={1} style={styles.bubbleText}>
          {slide}%
        </Text>
      </View>
      <View style={styles.pointer} />
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => {
  const outlined = {borderColor: colors2024['neutral-line'], backgroundColor: colors2024['neutral-bg-2']}
  return {
    row: {flexDirection: 'row', alignItems: 'center', gap: 4},
    slider: {width: WIDTH, height: 44},
    percent: {...roundedFont(14, '700', 18), minWidth: 40, textAlign: 'right', color: colors2024['neutral-body']},
    place: {position: 'absolute', bottom: 42, width: BUBBLE_WIDTH, alignItems: 'center', pointerEvents: 'none'},
    bubble: {...outlined, paddingHorizontal: 10, paddingVertical: 8, borderWidth: 1, borderRadius: 15},
    bubbleText: {...roundedFont(20, '700', 24), color: colors2024['brand-default']},
    pointer: {
      ...outlined,
      width: 12,
      height: 12,
      marginTop: -6,
      borderRightWidth: 1,
      borderBottomWidth: 1,
      transform: [{rotate: '45deg'}],
    },
  }
})
