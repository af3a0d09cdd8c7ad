/*
 * A small pill with a turning spinner, the count of pending orders and an arrow, which opens the
 * history on a press. The count, the label and the press handler come from the parent, and no
 * state is kept.
 */
import {useTranslation} from 'react-i18next'
import {Keyboard, View} from 'react-native'
import {Spin} from '@/ui/components/Spin'
import {MAX_SCALE_IN_BOX, Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'

const ArrowIcon = glyphIcon('chevronRight', {size: 14, strokeWidth: 3})

/** Takes the place of the history button while orders are pending. */
export function PendingTx({number, label, onPress}: {number: number; label: string; onPress: () => void}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // Used for both the spinner and the arrow; the number takes the same theme colour through its
  // style.
  const orange = colors2024['orange-default']

  // Puts the keyboard away first, since the header can be pressed while an amount is being typed.
  function open() {
    Keyboard.dismiss()
    onPress()
  }

  return (
    <TouchableView
      aria-label={`${label}, ${t('page.transactions.detail.Pending')}: ${number}`}
      onPress={open}
      style={styles.button}
    >
      <View style={styles.pill}>
        <Spin color={orange} turnTime={1600} style={styles.spin} />
        <Text maxFontSizeMultiplier={MAX_SCALE_IN_BOX} style={styles.number}>
          {number}
        </Text>
        <ArrowIcon color={orange} />
      </View>
    </TouchableView>
  )
}

/**
 * The button is 44 high though the pill inside it is only 28, so the area that takes a press is
 * taller than what is seen. The pill's radius of 14 is half its height, which makes its ends fully
 * round.
 */
const getStyle = createGetStyles2024(({colors2024}) => ({
  button: {height: 44, justifyContent: 'center'},
  pill: {
    height: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingLeft: 6,
    paddingRight: 2,
    borderRadius: 14,
    backgroundColor: colors2024['orange-light-4'],
  },
  spin: {width: 16, height: 16},
  number: {...roundedFont(16, '700', 20), color: colors2024['orange-default']},
}))
