/*
 * Draws one contract or asset as a card with two separate touch targets. The left part and the
 * risk bubble tick or untick all of the item's entries through `revokes`, and the count at the
 * right calls `onOpen`. The card keeps no state: its checkbox and tint are worked out on each
 * render from the shared selection, so ticks made elsewhere show up here as well.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {type ApprovalItem, encodeApprovalKey} from '@/core/revoke/approvals/ApprovalItem'
import {isRiskyContract} from '@/core/revoke/approvals/approvalRisk'
import {itemName} from '@/core/revoke/approvals/approvalTexts'
import {entriesOf, parseApprovalSpenderSelection, type RevokeSelection} from '@/core/revoke/selection/revokeSelection'
import {HighlightText} from '@/ui/components/HighlightText'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcArrowRight} from '@/ui/icons/commonIcons'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {cardLook, riskyLook} from '../parts/cardLook'
import {ApprovalNFTBadge, RiskBubble, SelectionCheckbox} from '../parts/marks'

interface ApprovalCardProps {
  item: ApprovalItem
  revokes: RevokeSelection
  /**
   * As typed, with its spaces. It is trimmed before it is used for highlighting the name.
   */
  searchKw: string
  onOpen: () => void
}

/** A contract or an asset in its list. A tap ticks all of its approvals, and their number opens them. */
export function ApprovalCard({item, revokes, searchKw, onOpen}: ApprovalCardProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  const {isSelectedAll, isSelectedPartial} = parseApprovalSpenderSelection(item, revokes.selection)
  const isRisky = item.type === 'contract' && isRiskyContract(item)
  // Contracts never get the tint, and `isRisky` is true for contracts alone, so the red and the
  // tinted look cannot meet on one card.
  const isTinted = item.type !== 'contract' && (isSelectedAll || isSelectedPartial)
  const name = itemName(item)
  // Counts all approvals of the item, ticked or not. The text is both shown and joined to the name
  // in the label for screen readers, since a bare number would not tell whose approvals it opens.
  const count = t('page.approvals.revokeModal.approvalCount', {count: item.list.length})
  // A partly ticked item is completed first: with 2 of 5 ticked, `isSelectedAll` is false and a
  // tap ticks all 5; the next tap unticks them.
  const toggle = () => revokes.select(entriesOf(item), !isSelectedAll)

  // `aria-checked` asks for the partial state first, as a plain boolean could not express it. The
  // risk bubble repeats `toggle` for touch, and its role and tab index keep it from being a second
  // control beside the checkbox that does the same.
  return (
    <View style={[styles.card, isRisky && styles.risky, isTinted && styles.tinted]}>
      <View style={styles.header}>
        <TouchableView
          role="checkbox"
          aria-checked={isSelectedPartial ? 'mixed' : isSelectedAll}
          onPress={toggle}
          style={styles.choice}
        >
          <SelectionCheckbox isSelectedAll={isSelectedAll} isSelectedPartial={isSelectedPartial} />
          <AssetAvatar
            logo={item.logo_url}
            chain={item.chain}
            size={36}
            chainSize={16}
            recyclingKey={encodeApprovalKey(item)}
          />
          <View style={styles.titles}>
            <HighlightText
              numberOfLines={2}
              textToHighlight={name}
              searchWords={[searchKw.trim()]}
              style={styles.name}
            />
            {item.type === 'nft' && <ApprovalNFTBadge isSingle={Boolean(item.nftToken)} />}
          </View>
        </TouchableView>
        <TouchableView aria-label={`${name}, ${count}`} onPress={onOpen} style={styles.entry}>
          <Text style={styles.count}>{count}</Text>
          <RcArrowRight width={16} height={16} />
        </TouchableView>
      </View>
      {isRisky && (
        <TouchableView role="none" tabIndex={-1} onPress={toggle} style={styles.risk}>
          <RiskBubble text={item.risk_alert} />
        </TouchableView>
      )}
    </View>
  )
}

/**
 * `choice` takes the width that `entry` leaves, so nearly the whole header ticks. The minimum
 * height of 72 and the two 1-wide borders make a card of at least 74, the height of its
 * placeholder in `SkeletonList`.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  card: cardLook(colors2024, isLight),
  risky: riskyLook(colors2024),
  tinted: {backgroundColor: colors2024['brand-light-1'], borderColor: colors2024['brand-light-2']},
  header: {minHeight: 72, flexDirection: 'row'},
  choice: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 14},
  titles: {flex: 1, gap: 6},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  entry: {minWidth: 54, flexDirection: 'row', alignItems: 'center', gap: 2, paddingLeft: 8, paddingRight: 12},
  count: {...roundedFont(14, '500', 18), color: colors2024['neutral-body']},
  risk: {paddingHorizontal: 14, paddingBottom: 14},
}))
