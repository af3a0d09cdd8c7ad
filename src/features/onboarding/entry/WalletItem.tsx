/*
 * Provides the parts of the classic menus: a pressable row with an icon, texts and an arrow, and
 * the headline above a group of rows. Both draw on one set of themed styles and keep no state, so
 * a press goes straight to the caller's onPress.
 */
import {View} from 'react-native'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconAddressRight} from '@/ui/icons/addressIcons'
import type {IconComponent} from '@/ui/icons/glyphIcon'
import type {WalletBrandIcon} from '@/ui/icons/walletIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'

interface WalletItemProps {
  title: string
  /**
   * When it is missing or empty, no second line is drawn and the title stands alone.
   */
  subTitle?: string
  /**
   * Has to accept width, height and color, as the row sets all three.
   */
  Icon: IconComponent | WalletBrandIcon
  onPress: () => void
}

/** A row of the classic menus. */
export function WalletItem({title, subTitle, Icon, onPress}: WalletItemProps) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <TouchableView style={styles.row} onPress={onPress}>
      <Icon width={28} height={28} color={colors['neutral-body']} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {subTitle ? <Text style={styles.subTitle}>{subTitle}</Text> : null}
      </View>
      <RcIconAddressRight width={20} height={20} />
    </TouchableView>
  )
}

/** Stands above a group of such rows. */
export function WalletHeadline({title, Icon}: {title: string; Icon?: IconComponent}) {
  const {styles, colors} = useThemeStyles(getStyles)
  return (
    <View style={styles.headline}>
      {Icon && <Icon width={20} height={20} color={colors['neutral-body']} />}
      <Text role="heading" style={styles.headlineText}>
        {title}
      </Text>
    </View>
  )
}

/**
 * minHeight keeps rows with and without a second line equally tall: 20 for the title, 2 of gap, 16
 * for the subtitle and 24 of padding make 62, still below 64. A text that wraps makes its row
 * grow. The flex of texts takes up the free width and so holds the arrow at the right edge.
 */
const getStyles = createGetStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: colors['neutral-card-1'],
  },
  texts: {flex: 1, gap: 2},
  title: {fontSize: 16, lineHeight: 20, fontWeight: '500', color: colors['neutral-title-1']},
  subTitle: {fontSize: 13, lineHeight: 16, color: colors['neutral-body']},
  headline: {flexDirection: 'row', alignItems: 'center', gap: 6},
  headlineText: {fontSize: 14, lineHeight: 20, color: colors['neutral-body']},
}))
