/*
 * Draws one pressable row with a label and an arrow, used for each choice in the cancel popups;
 * the label must be a plain string, as it goes straight into a Text.
 */
import {StyleSheet} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

export function CancelItem({children, onClick}: {children: string; onClick: () => void}) {
  const {styles} = useThemeStyles(getStyles)
  return (
    <TouchableView style={styles.item} onPress={onClick}>
      <Text style={styles.text}>{children}</Text>
      <RcArrowRight width={20} height={20} />
    </TouchableView>
  )
}

/**
 * The text takes the free width, which keeps the arrow at the right edge. The height is a minimum,
 * so a long label can wrap.
 */
const getStyles = createGetStyles(colors => ({
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 14,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors['neutral-line'],
    backgroundColor: colors['neutral-card-2'],
  },
  text: {flex: 1, fontSize: 14, lineHeight: 18, fontWeight: '500', color: colors['neutral-title-1']},
}))
