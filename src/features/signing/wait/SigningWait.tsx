import type {ReactNode} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import {type SigningProgress, useSigningWait} from '@/core/signing/wait/useSigningWait'
import {Text} from '@/ui/components/Text'
import type {WalletBrandIcon} from '@/ui/icons/walletIcons'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useHoldSheetOpen} from '@/ui/sheets/ownSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {toast} from '@/ui/toast/toast'
import {ApprovalPopupContainer} from './ApprovalPopupContainer'

const TX_HEADLINES = {
  WAITING: 'page.signFooterBar.ledger.siging',
  SENDING: 'page.signFooterBar.ledger.submitting',
  UNCONFIRMED: 'page.signFooterBar.outcomeUnknown',
  FAILED: 'page.signFooterBar.qrcode.txFailed',
  REJECTED: 'page.signFooterBar.ledger.txRejected',
  RESOLVED: 'page.signFooterBar.qrcode.sigCompleted',
} as const
const MESSAGE_HEADLINES = {
  ...TX_HEADLINES,
  SENDING: 'page.signFooterBar.message.submitting',
  REJECTED: 'page.signFooterBar.message.rejected',
  RESOLVED: 'page.signFooterBar.message.signed',
} as const

interface Signer {
  brand: string
  BrandIcon: WalletBrandIcon
  /** Absent when the key is on the phone. */
  device?: DeviceKind
  /** For a sheet that gets lower to describe a failure: its content would keep the greater height. */
  failureHeight?: number
  /** Takes the panel's place until the device has signed. Each try draws it anew. */
  whileWaiting?: ReactNode
}

/** Follows a signature from the person's confirmation until the page has its answer. */
export function SigningWait({brand, BrandIcon, device, failureHeight, whileWaiting}: Signer) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const {safeOffBottom} = useSafeSizes()
  const {progress, isMessage, missingConfirmations, mustStay, retry, finish, cancel} = useSigningWait(device)
  useHoldSheetOpen(mustStay)
  const failure = progress.status === 'FAILED' ? progress : undefined
  const maxHeight = failure?.description ? failureHeight : undefined
  const status = panelStatus(progress)
  const isAsked = device && status === 'WAITING'

  function resend() {
    if (device && status === 'SENDING') toast.success(t('page.signFooterBar.ledger.resubmited'))
    else if (retry()) toast.success(t('page.signFooterBar.ledger.resent'))
  }

  function end() {
    finish()
    if (missingConfirmations) toast.success(t('page.safeQueue.nowQueued', {missing: missingConfirmations}))
    else if (missingConfirmations === 0) toast.success(t('page.safeQueue.readyInQueue'))
  }

  return (
    <View style={[styles.screen, {maxHeight, paddingBottom: Math.max(20, safeOffBottom)}]}>
      {/* A transaction that the network refused has nothing to do with who signed it. */}
      {(!failure || failure.retryUpdateType === 'origin') && (
        <View style={styles.titleRow}>
          <BrandIcon width={20} height={20} />
          <Text role="heading" style={styles.title}>
            {t('page.signFooterBar.qrcode.signWith', {brand})}
          </Text>
        </View>
      )}
      {status === 'WAITING' && whileWaiting ? (
        whileWaiting
      ) : (
        <ApprovalPopupContainer
          hdType={device?.hdType}
          BrandIcon={device && BrandIcon}
          status={status}
          content={t((isMessage ? MESSAGE_HEADLINES : TX_HEADLINES)[status])}
          description={isAsked ? t('page.signFooterBar.confirmOnDevice', {device: device.name}) : failure?.description}
          retryUpdateType={failure?.retryUpdateType}
          onRetry={resend}
          onCancel={cancel}
          onDone={end}
        />
      )}
    </View>
  )
}

function panelStatus(progress: SigningProgress) {
  if (progress.status !== 'FAILED') return progress.status
  if (progress.isUnknown) return 'UNCONFIRMED'
  return progress.isRejected ? 'REJECTED' : 'FAILED'
}

const getStyles = createGetStyles(colors => ({
  screen: {flex: 1, gap: 12, paddingTop: 12, paddingHorizontal: 20},
  titleRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  title: {...roundedFont(16, '500', 20), color: colors['neutral-title-1']},
}))
