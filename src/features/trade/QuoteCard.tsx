import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet, View} from 'react-native'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {useSwapBottomModalTips} from './useSwapBottomModalTips'

const ApprovalIcon = glyphIcon('lockKeyhole', {size: 16})

interface Source {
  /** A `QuoteLogo`. */
  logo: ReactNode
  name: string
}

interface QuoteCardProps extends Source {
  /** Behind the name, such as the bridge that a route goes through. */
  via?: string
  /** Says that the token must be approved first. A mark behind the name opens it. */
  approvalTip?: string
  receiveToken: TokenItem
  amountText: string
  /** Under the name: `QuoteCost`s. */
  costs: ReactNode
  /** Under the amount: what it is worth. */
  valueText: string
  isBest: boolean
  /** How far it is from the best quote. */
  gap?: string
  /** Only a border, for a quote that the balance does not cover. */
  isOutlined?: boolean
  /** Absent for a quote that cannot be chosen. */
  onPress?: () => void
}

/** A quote in the sheet of a swap or bridge. */
export function QuoteCard(props: QuoteCardProps) {
  const {logo, name, via, approvalTip, receiveToken, amountText, costs, valueText, isOutlined, onPress} = props
  const {styles} = useTheme2024({getStyle})
  return (
    <View testID="quote" style={[styles.card, styles.withBadge, !onPress && !isOutlined && styles.filled]}>
      {/* It lies under the card's content, so that the approval's mark is no button inside a button. */}
      {onPress && (
        <TouchableView
          aria-label={[name, via, amountText].filter(Boolean).join(' ')}
          onPress={onPress}
          style={[StyleSheet.absoluteFill, styles.pressArea]}
        />
      )}
      <View style={[styles.line, styles.passing]}>
        <View style={[styles.group, styles.inert]}>
          {logo}
          <Text style={styles.name}>{name}</Text>
          {via ? (
            <Text numberOfLines={1} style={styles.detail}>
              {via}
            </Text>
          ) : null}
        </View>
        {approvalTip ? <ApprovalMark tip={approvalTip} /> : null}
        <View style={[styles.group, styles.atRight, styles.inert, via ? styles.beforeVia : null]}>
          <AssetAvatar logo={receiveToken.logo_url} size={20} />
          <Text numberOfLines={1} style={styles.amount}>
            {amountText}
          </Text>
        </View>
      </View>
      <View style={[styles.line, styles.inert]}>
        {costs}
        <Text numberOfLines={1} style={[styles.detail, styles.atRight]}>
          {valueText}
        </Text>
      </View>
      <Badge {...props} />
    </View>
  )
}

/** An aggregator that has nothing to offer, and why. */
export function FailedQuoteCard({logo, name, reason}: Source & {reason: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View testID="failed-quote" style={[styles.card, styles.line]}>
      {logo}
      <Text style={styles.name}>{name}</Text>
      <Text style={[styles.detail, styles.reason]}>{reason}</Text>
    </View>
  )
}

/** What a quote takes besides the payment: gas, or time. */
export function QuoteCost({icon, text, isTooHigh}: {icon?: ReactNode; text: string; isTooHigh?: boolean}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.cost, isTooHigh && styles.tooHigh]}>
      {icon}
      <Text style={[styles.detail, isTooHigh && styles.red]}>{text}</Text>
    </View>
  )
}

function ApprovalMark({tip}: {tip: string}) {
  const {colors2024} = useTheme2024()
  const showTips = useSwapBottomModalTips()
  return (
    <TouchableView aria-label={tip} hitSlop={14} onPress={() => showTips(tip)}>
      <ApprovalIcon color={colors2024['neutral-foot']} />
    </TouchableView>
  )
}

function Badge({isBest, gap}: QuoteCardProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  if (!isBest && !gap) return null
  return (
    <View style={[styles.badge, styles.inert, isBest ? styles.bestGround : styles.gapGround]}>
      <Text style={[styles.badgeText, isBest ? styles.green : styles.red]}>{isBest ? t('page.swap.best') : gap}</Text>
    </View>
  )
}

const getStyle = createGetStyles2024(({colors2024}) => ({
  card: {gap: 10, padding: 16, borderWidth: 1, borderRadius: 16, borderColor: colors2024['neutral-line']},
  withBadge: {paddingTop: 28},
  filled: {backgroundColor: colors2024['neutral-bg-2']},
  pressArea: {borderRadius: 15, backgroundColor: colors2024['neutral-bg-2']},
  passing: {pointerEvents: 'box-none'},
  inert: {pointerEvents: 'none'},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  group: {flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1},
  // The amount keeps its room, and the name of the bridge is cut first.
  beforeVia: {flexShrink: 0, maxWidth: '40%'},
  atRight: {marginLeft: 'auto'},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  amount: {...roundedFont(16, '700', 20), flexShrink: 1, color: colors2024['neutral-title-1']},
  detail: {...roundedFont(13, '500', 18), flexShrink: 1, color: colors2024['neutral-body']},
  reason: {flex: 1, textAlign: 'right'},
  cost: {flexDirection: 'row', alignItems: 'center', gap: 4, borderRadius: 4},
  tooHigh: {paddingHorizontal: 4, backgroundColor: colors2024['red-light-1']},
  badge: {
    position: 'absolute',
    top: -1,
    left: -1,
    paddingHorizontal: 12,
    paddingVertical: 2,
    borderTopLeftRadius: 16,
    borderBottomRightRadius: 8,
  },
  badgeText: roundedFont(12, '700', 16),
  bestGround: {backgroundColor: colors2024['green-light-4']},
  gapGround: {backgroundColor: colors2024['red-light-1']},
  green: {color: colors2024['green-default']},
  red: {color: colors2024['red-default']},
}))
