/** The table of a batch: what is revoked, from whom, and how it went. */

import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {formatGasHeaderUsdValue} from '@/core/foundation/format/amounts'
import {
  createGlobalBottomSheetModal2024,
  removeGlobalBottomSheetModal2024,
} from '@/core/foundation/sheets/globalSheets2024'
import {itemName} from '@/core/revoke/approvals/approvalTexts'
import type {RevokeRow} from '@/core/revoke/batch/BatchRevokeTask'
import type {RowOutcome} from '@/core/revoke/batch/revokeRow'
import {Spin} from '@/ui/components/Spin'
import {Text} from '@/ui/components/Text'
import {TouchableView} from '@/ui/components/TouchableView'
import {RcIconTickCC, RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {glyphIcon} from '@/ui/icons/glyphIcon'
import {createGetStyles2024} from '@/ui/theme/createGetStyles2024'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {toast} from '@/ui/toast/toast'
import {AssetAvatar} from '@/ui/tokens/AssetAvatar'

/**
 * Made once, outside the components. An icon type created while rendering would be new each time,
 * and React would mount it afresh.
 */
const ClockIcon = glyphIcon('clock')
/**
 * The spinner and the icons share this size, so the mark does not jump when the status changes.
 */
const MARK = {width: 16, height: 16}

/** The shares of the columns. */
const CELL_WIDTH = {asset: {flex: 108}, revokeFrom: {flex: 118}, gasFee: {flex: 71, minWidth: 68}}

/**
 * The titles use the same width shares, gap and side padding as the rows below, which keeps the
 * columns in line. A change to one must be made in the other as well.
 */
export function ListHeader() {
  const {t} = useTranslation()
  const {styles} = useTheme2024({getStyle})
  return (
    <View style={[styles.row, styles.header]}>
      {(['asset', 'revokeFrom', 'gasFee'] as const).map(column => (
        <Text key={column} numberOfLines={1} style={[styles.columnTitle, CELL_WIDTH[column]]}>
          {t(`page.approvals.${column}`)}
        </Text>
      ))}
    </View>
  )
}

interface ListItemProps {
  item: RevokeRow
  /**
   * Concerns the whole batch, not this row. It shows just in rows that have no outcome yet.
   */
  isPaused: boolean
  /**
   * Called when the person wants a failed row sent despite the reason given.
   */
  onStillRevoke: () => void
}

export function ListItem(props: ListItemProps) {
  const {styles} = useTheme2024({getStyle})
  const {t} = useTranslation()
  const {key, spender, $status, isGasAccount} = props.item
  // The asset gives the first column its logo and name, and its chain marks the logo in the
  // second, where the contract is the party that loses its approval.
  const {$assetParent: asset, $assetContract: contract} = spender
  // The gas account is named as payer just while the row is pending or after it succeeded. A row
  // that failed, was put off or has not begun shows no payer. The row key also serves as recycling
  // key for both pictures, so that a reused view does not keep the logo of another row.
  return (
    <View style={styles.row}>
      <View style={[styles.cell, CELL_WIDTH.asset]}>
        <AssetAvatar logo={asset.logo_url} size={24} recyclingKey={key} />
        <CellText text={itemName(asset)} />
      </View>
      <View style={[styles.cell, CELL_WIDTH.revokeFrom]}>
        <AssetAvatar logo={contract.logo_url} size={24} chain={asset.chain} chainSize={10} recyclingKey={key} />
        <CellText text={contract.name} />
      </View>
      <View style={CELL_WIDTH.gasFee}>
        <View style={styles.cell}>
          <ListItemStatus {...props} />
        </View>
        {isGasAccount && ($status?.status === 'pending' || $status?.status === 'success') && (
          <Text numberOfLines={1} style={styles.payer}>
            {t('page.home.services.gasAccount')}
          </Text>
        )}
      </View>
    </View>
  )
}

/**
 * Draws the last column from the outcome of the row. The switch also narrows the type, so the
 * cost, the reason and the failure code are each read in a branch where the outcome has them.
 */
function ListItemStatus({item: {$status}, isPaused, onStillRevoke}: ListItemProps) {
  const {t} = useTranslation()
  const {styles, colors2024} = useTheme2024({getStyle})
  switch ($status?.status) {
    // No outcome means that the row's turn has not come. It shows a dash, or the word for paused
    // while the batch rests.
    case undefined:
      return <CellText text={isPaused ? t('page.approvals.revokeModal.paused') : '-'} />
    case 'pending':
      // The spinner has no text of its own, so the label tells a screen reader what is going on.
      return (
        <View role="progressbar" aria-label={t('page.miniSignFooterBar.submitting')}>
          <Spin style={MARK} turnTime={2000} color={colors2024['brand-default']} />
        </View>
      )
    case 'success':
      return (
        <>
          <RcIconTickCC {...MARK} color={colors2024['green-default']} />
          <CellText text={formatGasHeaderUsdValue($status.gasCost.gasCostUsd)} />
        </>
      )
    // Neither a success nor a failure: the row shows a clock, and a tap tells the reason in a
    // toast. The same reason is the label, so a screen reader gives it without the tap.
    case 'unconfirmed':
    case 'postponed':
      return (
        <TouchableView aria-label={$status.reason} onPress={() => toast.info($status.reason)} style={styles.mark}>
          <ClockIcon {...MARK} color={colors2024['orange-default']} />
        </TouchableView>
      )
    // The icon alone does not say what went wrong, so a tap opens the sheet with the reason and
    // perhaps the offer to revoke anyway.
    case 'fail':
      return (
        <TouchableView
          aria-label={t('page.approvals.errorReason.title')}
          onPress={() => explainFailure($status, onStillRevoke)}
          style={styles.mark}
        >
          <RcIconWarningCircleCC {...MARK} color={colors2024['red-default']} />
        </TouchableView>
      )
  }
}

/**
 * Opens the sheet for one failed row. The cost is optional here, since a row can fail before a fee
 * is known; the sheet then offers nothing but closing.
 */
function explainFailure({failedCode, gasCost}: Extract<RowOutcome, {status: 'fail'}>, onStillRevoke: () => void) {
  const id = createGlobalBottomSheetModal2024({
    name: 'BATCH_REVOKE_ERROR_REASON',
    bottomSheetModalProps: {enableDynamicSizing: true},
    failedCode,
    gasCostUsd: gasCost?.gasCostUsd,
    // The callbacks read the id when they are pressed, and by then the call that creates the sheet
    // has returned it.
    onCancel: () => removeGlobalBottomSheetModal2024(id),
    // The retry is handed over first and the sheet closed after it. Closing does not wait for the
    // passphrase or the sending, which go on by themselves.
    onStillRevoke() {
      onStillRevoke()
      removeGlobalBottomSheetModal2024(id)
    },
  })
}

/** Two lines, so that the number of an NFT is not cut off. */
function CellText({text}: {text: string}) {
  const {styles} = useTheme2024({getStyle})
  return (
    <Text numberOfLines={2} style={styles.text}>
      {text}
    </Text>
  )
}

/**
 * In a row 304 wide, the padding and the two gaps leave 272 for the columns. The fee's share would
 * be 272 * 71 / 297, about 65, so its minimum of 68 takes over and the other two give way. The
 * mark is 44 high although its icon is 16, which gives the finger more to hit.
 */
const getStyle = createGetStyles2024(({colors2024, isLight}) => ({
  row: {minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 8},
  header: {minHeight: 36, borderRadius: 6, backgroundColor: colors2024[isLight ? 'neutral-bg-2' : 'neutral-bg-4']},
  columnTitle: {...roundedFont(13, '500', 16), color: colors2024['neutral-body']},
  cell: {flexDirection: 'row', alignItems: 'center', gap: 6},
  text: {...roundedFont(14, '500', 17), flex: 1, minWidth: 0, color: colors2024['neutral-title-1']},
  payer: {...roundedFont(11, '500', 14), color: colors2024['neutral-body']},
  mark: {flex: 1, height: 44, justifyContent: 'center'},
}))
