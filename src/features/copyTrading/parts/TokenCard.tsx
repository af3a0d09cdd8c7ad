/*
 * Lays out a token as a card: picture, symbol and price at the left, an amount with optional extra
 * content at the right. The caller supplies the amount as finished text, whereas the price is
 * formatted here. A badge does two things at once, as it adds a label and switches the card to its
 * highlighted colours. A placeholder of the same shape shares the card's styles, so loading and
 * loaded cards line up.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {presentPriceText} from '@/core/portfolio/display/presentPriceText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {cardColor} from '@/ui/theme/cardColor'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {Bar} from './placeholders'

interface TokenCardProps {
  /**
   * Only these three fields are read, so the caller need not have a complete token.
   */
  token: Pick<TokenItem, 'logo_url' | 'chain' | 'price'>
  symbol: string
  /** Stands behind the symbol, and highlights the card. */
  badge?: string
  /**
   * Shown as it is, so currency sign and rounding are up to the caller.
   */
  value: string
  /** Stands under the value. */
  children?: ReactNode
  onPress?: () => void
}

/** A token with its price, and at the right a sum of money. */
export function TokenCard({token, symbol, badge, value, children, onPress}: TokenCardProps) {
  // A token without a price is shown with the text for a price of 0. An empty badge counts as no
  // badge, both for the label and for the highlight.
  const {styles} = useTheme2024({getStyle})
  return (
    <TouchableView pressOpacity={0.6} onPress={onPress} style={[styles.card, badge ? styles.highlighted : null]}>
      <AssetAvatar logo={token.logo_url} size={46} chain={token.chain} chainSize={18} />
      <View style={styles.left}>
        <View style={styles.name}>
          <Text numberOfLines={1} style={styles.strong}>
            {symbol}
          </Text>
          {badge ? <Text style={styles.badge}>{badge}</Text> : null}
        </View>
        <Text numberOfLines={1} style={styles.price}>
          {presentPriceText(token.price ?? 0)}
        </Text>
      </View>
      <View style={styles.right}>
        <Text style={styles.strong}>{value}</Text>
        {children}
      </View>
    </TouchableView>
  )
}

/**
 * The round bar has the size of the avatar, 46, and half of that as its radius. The other bars
 * stand for the symbol, the price and the amount.
 */
export function SkeletonSameNameToken() {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={styles.card}>
      <Bar width={46} height={46} borderRadius={23} />
      <View style={styles.left}>
        <Bar width={60} height={20} />
        <Bar width={40} height={16} />
      </View>
      <Bar width={80} height={20} />
    </View>
  )
}

/**
 * The plain card has a transparent border so that highlighting only changes colours; without it
 * the content would move by one pixel. The right side may take at most 55% of the width, and the
 * symbol can shrink, so a long name is cut before it pushes out the badge.
 */
const getStyle = createGetStyles2024(theme => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    padding: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'transparent',
    backgroundColor: cardColor(theme),
  },
  highlighted: {borderColor: theme.colors2024['brand-disable'], backgroundColor: theme.colors2024['brand-light-1']},
  left: {flex: 1, gap: 2},
  name: {flexDirection: 'row', alignItems: 'center', gap: 6},
  right: {maxWidth: '55%', alignItems: 'flex-end', gap: 2},
  strong: {...roundedFont(16, '700', 20), flexShrink: 1, color: theme.colors2024['neutral-title-1']},
  price: {...roundedFont(14, '500', 18), color: theme.colors2024['neutral-body']},
  badge: {
    ...roundedFont(12, '700', 18),
    overflow: 'hidden',
    paddingHorizontal: 6,
    borderRadius: 6,
    color: theme.colors2024['brand-default'],
    backgroundColor: theme.colors2024['brand-light-1'],
  },
}))
