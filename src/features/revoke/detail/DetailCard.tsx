/*
 * Sums up the contract or asset of a sheet: its avatar and name, a warning if it is risky, the
 * number of its approvals, and one more line that depends on its type. `DetailCard` picks the
 * content by `item.type`, and `Line` lays out each label with its value. A contract gets its
 * shortened address with a link to open it in the browser, a token its formatted balance, and an
 * NFT its amount.
 */
import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {openTxExternalUrl} from '@/core/browser/links/openTxExternalUrl'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {formatAmount} from '@/core/foundation/format/amounts'
import type {ApprovalItem} from '@/core/revoke/approvals/ApprovalItem'
import {isRiskyContract} from '@/core/revoke/approvals/approvalRisk'
import {itemName} from '@/core/revoke/approvals/approvalTexts'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'
import {cardLook, riskyLook} from '../parts/cardLook'
import {ApprovalNFTBadge, RiskBubble} from '../parts/marks'

const LinkIcon = glyphIcon('externalLink')

/** The contract or asset that a sheet is about. */
export function DetailCard({item}: {item: ApprovalItem}) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  // The bubble and the red divider depend on this, which holds for contracts alone. The tint of
  // the whole card goes by `risk_alert` instead, whatever the type.
  const isRisky = item.type === 'contract' && isRiskyContract(item)
  // Later styles win in a style array, so `risky` replaces the border and background of `card`,
  // and `riskyDivider` the colour of `divider`. Checking `item.type` also narrows the item, which
  // is why `balance` and `amount` are each read in the branch of their own type.
  return (
    <View style={[styles.card, Boolean(item.risk_alert) && styles.risky]}>
      <View style={styles.header}>
        <AssetAvatar logo={item.logo_url} chain={item.chain} size={36} chainSize={16} />
        <View style={styles.titles}>
          <Text numberOfLines={1} style={styles.name}>
            {itemName(item)}
          </Text>
          {item.type === 'nft' && <ApprovalNFTBadge isSingle={Boolean(item.nftToken)} />}
        </View>
      </View>
      {isRisky && <RiskBubble text={item.risk_alert} />}
      <View style={[styles.divider, isRisky && styles.riskyDivider]} />
      <Line label={t('page.approvals.allApprovals')} value={String(item.list.length)} />
      {item.type === 'contract' ? (
        <Line label={t('page.approvals.contractAddress')} value={ellipsisAddress(item.id)}>
          <TouchableView
            role="link"
            aria-label={t('page.approvals.component.ViewMore.text')}
            hitSlop={14}
            onPress={() => openTxExternalUrl({chain: item.chain, address: item.id})}
          >
            <LinkIcon width={16} height={16} color={colors2024['neutral-foot']} />
          </TouchableView>
        </Line>
      ) : (
        <Line
          label={t('page.approvals.myBalance')}
          value={item.type === 'token' ? formatAmount(item.balance) : item.amount}
        />
      )}
    </View>
  )
}

function Line({label, value, children}: {label: string; value: string; children?: ReactNode}) {
  const {styles} = useTheme2024({getStyle})
  // An empty value hides the whole line, its label and `children` included. A count of zero still
  // shows, because it arrives as the string "0", which is truthy.
  if (!value) return null
  return (
    <View style={styles.line}>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
      {children}
    </View>
  )
}

/**
 * In a line, `label` grows and so pushes the value to the right edge. `value` may shrink, so a
 * long one is cut to its single line and leaves room for the link icon beside it.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  card: {...cardLook(colors2024, isLight), gap: 12, padding: 16},
  risky: riskyLook(colors2024),
  header: {flexDirection: 'row', alignItems: 'center', gap: 10},
  titles: {flex: 1, gap: 4},
  name: {...roundedFont(17, '700', 22), color: colors2024['neutral-title-1']},
  divider: {height: 1, backgroundColor: colors2024['neutral-line']},
  riskyDivider: {backgroundColor: colors2024['red-light-2']},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  label: {...roundedFont(14, '500', 18), flexGrow: 1, color: colors2024['neutral-body']},
  value: {...roundedFont(14, '700', 18), flexShrink: 1, color: colors2024['neutral-title-1']},
}))
