import {StyleSheet} from 'react-native'
import {Tip} from '@/ui/components/Tip'
import {RcIconInfoCC} from '@/ui/icons/commonIcons'
import {useThemeColors} from '@/ui/theme/useThemeColors'

const ICON_SIZE = 14
const REACH = (44 - ICON_SIZE) / 2

/** A small icon behind a text that opens an explanation. Screen readers read the explanation at once. */
export function InfoTip({tip}: {tip: string}) {
  const colors = useThemeColors()
  return (
    <Tip
      content={tip}
      parentWrapperStyle={styles.place}
      pressableProps={{role: 'button', 'aria-label': tip, hitSlop: 0, style: styles.target}}
    >
      <RcIconInfoCC width={ICON_SIZE} height={ICON_SIZE} color={colors['neutral-foot']} />
    </Tip>
  )
}

const styles = StyleSheet.create({
  place: {marginLeft: 6},
  target: {padding: REACH, margin: -REACH},
})
