/*
 * Draws one approval as a row that can be ticked, for a sheet whose card already names one side of
 * it. The parent says which side is left to show, and that choice runs through the picture, the
 * name, the badge and the amounts. Tokens and NFTs take different paths, told apart by the shape
 * of the entry. The tick lives in the selection that is passed in, so the row keeps no state of
 * its own.
 */
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {type ContractApprovalListItem, isSingleNft, isTokenEntry, spenderOf} from '@/core/revoke/approvals/ApprovalItem'
import {entryName, isUnlimited, shortAmount} from '@/core/revoke/approvals/approvalTexts'
import {isSelected, type RevokeSelection} from '@/core/revoke/selection/revokeSelection'
import {NFTMedia} from '@/features/tokens/Media'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {cardLook} from '../parts/cardLook'
import {ApprovalNFTBadge, Permit2Badge, SelectionCheckbox} from '../parts/marks'

interface ApprovalRowProps {
  entry: ContractApprovalListItem
  /** The side of the approval that the sheet's card does not name. */
  shows: 'asset' | 'spender'
}

/** One approval in the detail sheet. */
export function ApprovalRow({entry, shows, revokes}: ApprovalRowProps & {revokes: RevokeSelection}) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // Read from the selection on each render, so the row follows changes made elsewhere. A press
  // asks for the opposite of what is shown.
  const isTicked = isSelected(revokes.selection, entry)
  // The protocol may be missing. The row then has no logo, takes the chain from the entry and
  // calls the spender an unknown contract.
  const {protocol, permit2_id} = spenderOf(entry)
  const isAsset = shows === 'asset'
  // The whole row is the checkbox, and the box inside it just shows the state. The NFT badge
  // belongs to the asset side, while the Permit2 badge appears on either side when the spender has
  // an id for it.
  return (
    <TouchableView
      role="checkbox"
      aria-checked={isTicked}
      onPress={() => revokes.select([entry], !isTicked)}
      style={styles.row}
    >
      <SelectionCheckbox isSelectedAll={isTicked} />
      {isAsset ? (
        <AssetPicture entry={entry} />
      ) : (
        <AssetAvatar logo={protocol?.logo_url} chain={protocol?.chain || entry.chain} />
      )}
      <View style={styles.titles}>
        <Text numberOfLines={1} style={styles.name}>
          {isAsset ? entryName(entry) : protocol?.name || t('page.approvals.unknownContract')}
        </Text>
        {isAsset && !isTokenEntry(entry) && <ApprovalNFTBadge isSingle={isSingleNft(entry)} />}
        {permit2_id ? <Permit2Badge /> : null}
      </View>
      <ApprovalAmountInfo entry={entry} shows={shows} />
    </TouchableView>
  )
}

/**
 * A token has its own logo. An NFT shows its content if it is a single one, and otherwise the logo
 * of its collection.
 */
function AssetPicture({entry}: Pick<ApprovalRowProps, 'entry'>) {
  const {styles} = useTheme2024({getStyle})
  if (isTokenEntry(entry)) return <AssetAvatar logo={entry.logo_url} chain={entry.chain} />
  // Empty content counts as none and falls through to the collection. If that has no logo either,
  // the media view gets undefined.
  const content = (isSingleNft(entry) && entry.content) || entry.collection?.logo_url
  return <NFTMedia nft={{content}} style={styles.nft} />
}

/** What may be taken, above what is there to take. */
function ApprovalAmountInfo({entry, shows}: ApprovalRowProps) {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  // An NFT entry has no allowance to compare with a balance. It shows its amount next to the
  // asset, and nothing when the row names the spender.
  if (!isTokenEntry(entry)) return shows === 'asset' ? <Text style={styles.amount}>{entry.amount}</Text> : null
  // The allowance belongs to the pair of token and spender, the balance to the token alone. That
  // is why they are read from different places.
  const {value} = entry.$indexderSpender
  const balanceLabel = t('page.approvals.tableConfig.byAssets.columnCell.approvedAmount.tipMyBalance')
  // An unlimited allowance is written as a word, not as a huge number. The balance is added just
  // where the row names the asset.
  return (
    <View style={styles.amounts}>
      <Text numberOfLines={1} style={styles.amount}>
        {isUnlimited(value) ? t('page.transactions.detail.Unlimited') : shortAmount(value)}
      </Text>
      {shows === 'asset' && (
        <Text numberOfLines={1} style={styles.balance}>{`${balanceLabel} ${shortAmount(entry.balance)}`}</Text>
      )}
    </View>
  )
}

/**
 * The amounts may take at most half of the row and the titles fill what is left, so a long figure
 * is cut before it pushes the name out.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  row: {
    ...cardLook(colors2024, isLight),
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
  },
  nft: {width: 28, height: 28, borderRadius: 4},
  titles: {flex: 1, gap: 4},
  name: {...roundedFont(16, '700', 20), color: colors2024['neutral-title-1']},
  amounts: {maxWidth: '50%', alignItems: 'flex-end', gap: 4},
  amount: {...roundedFont(15, '700', 20), color: colors2024['neutral-title-1']},
  balance: {...roundedFont(12, '500', 16), color: colors2024['neutral-foot']},
}))
