/*
 * Renders a speech bubble with a strip of overlapping dollar pictures and a line of text about the
 * smart wallets buying a token. The strip asks for the width its pictures need but may be
 * squeezed; its measured width then limits how many are drawn. A press on the strip explains the
 * dollars in a dialog, and a press on the text runs the caller's action.
 */
import {useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import Svg, {Line} from 'react-native-svg'
import {useTipsDollarDialog} from '@/features/tokens/useTipsDollarDialog'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {DOLLAR_SIZE, DollarPicture} from '../parts/DollarPicture'

/**
 * Caps both the pictures and the number in the text: with 14 wallets there are at most 10 dollars,
 * and the text says "10+".
 */
const MOST = 10
/**
 * Each picture after the first is pulled back by half its size and so adds 10 to the strip. Three
 * pictures need (3 + 1) * 10 = 40.
 */
const OVERLAP = DOLLAR_SIZE / 2

/** How many smart wallets buy a token: a dollar for each that fits, and the number in words. */
export function SmartWalletsBubble({count, onPress}: {count: number; onPress: () => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  const {showTipsDollarDialog} = useTipsDollarDialog()
  // Starts at the cap and is corrected by the first layout. A strip measured at 75 gives floor(75
  // / 10) - 1 = 6 pictures, which take 70. At least one is always kept.
  const [capacity, setCapacity] = useState(MOST)
  // The strip's width follows from this number and not from the capacity. If it followed the
  // capacity, a strip once squeezed could not grow back when there is more room.
  const wanted = Math.min(count, MOST)
  const places = Array.from({length: Math.min(wanted, capacity)}, (_, index) => index)
  return (
    <View style={styles.bubble}>
      <View style={styles.pointer} />
      {count > 0 && (
        <TouchableView
          aria-label={t('page.copyTrading.tipsDollar.title')}
          hitSlop={{top: 12, bottom: 12, left: 12}}
          onPress={showTipsDollarDialog}
          onLayout={({nativeEvent}) => setCapacity(Math.max(1, Math.floor(nativeEvent.layout.width / OVERLAP) - 1))}
          style={[styles.strip, {width: (wanted + 1) * OVERLAP}]}
        >
          {places.map(place => (
            <DollarPicture key={place} marginLeft={place && -OVERLAP} />
          ))}
        </TouchableView>
      )}
      <TouchableView hitSlop={{top: 12, bottom: 12}} onPress={onPress} style={styles.link}>
        <Text numberOfLines={1} style={styles.text}>
          {t('page.copyTrading.smartWalletsBuying', {len: count > MOST ? `${MOST}+` : count})}
        </Text>
        <View aria-hidden style={styles.underline}>
          <Svg width="100%" height={1}>
            <Line x1={0} y1={0.5} x2="100%" y2={0.5} stroke={colors2024['neutral-info']} strokeDasharray="2,2" />
          </Svg>
        </View>
      </TouchableView>
    </View>
  )
}

/**
 * The pointer is a small square turned by 45 degrees and half hidden in the bubble's upper edge,
 * so the two must share one background colour.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => {
  const backgroundColor = colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-1']
  return {
    bubble: {
      flex: 1,
      minHeight: 36,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 6,
      paddingHorizontal: 8,
      borderRadius: 6,
      backgroundColor,
    },
    pointer: {
      position: 'absolute',
      top: -4,
      left: 18,
      width: 9,
      height: 9,
      transform: [{rotate: '45deg'}],
      backgroundColor,
    },
    strip: {minWidth: DOLLAR_SIZE, flexShrink: 1, flexDirection: 'row'},
    link: {maxWidth: '84%', paddingVertical: 2},
    text: {...roundedFont(12, '500', 16), color: colors2024['neutral-body']},
    underline: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 1},
  }
})
