import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {useSigningWait} from '@/core/signing/wait/useSigningWait'
import {Text} from '@/ui/components/Text'
import type {WalletBrandIcon} from '@/ui/icons/walletIcons'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {useHoldSheetOpen} from '@/ui/sheets/ownSheet'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {toast} from '@/ui/toast/toast'
import {ApprovalPopupContainer} from './ApprovalPopupContainer'

const HEADLINES = {
  SENDING: 'page.signFooterBar.ledger.submitting',
  FAILED: 'page.signFooterBar.qrcode.txFailed',
  RESOLVED: 'page.signFooterBar.qrcode.sigCompleted',
} as const

interface Signer {
  brand: string
  BrandIcon: WalletBrandIcon
}

/** Follows a signature from the person's confirmation until the page has its answer. */
export function SigningWait({brand, BrandIcon}: Signer) {
  const {t} = useTranslation()
  const {styles} = useThemeStyles(getStyles)
  const {safeOffBottom} = useSafeSizes()
  const {progress, mustStay, retry, finish, cancel} = useSigningWait()
  useHoldSheetOpen(mustStay)
  const failure = progress.status === 'FAILED' ? progress : undefined

  return (
    <View style={[styles.screen, {paddingBottom: Math.max(20, safeOffBottom)}]}>
      {/* A transaction that the network refused has nothing to do with who signed it. */}
      {(!failure || failure.retryUpdateType === 'origin') && (
        <View style={styles.titleRow}>
          <BrandIcon width={20} height={20} />
          <Text role="heading" style={styles.title}>
            {t('page.signFooterBar.qrcode.signWith', {brand})}
          </Text>
        </View>
      )}
      <ApprovalPopupContainer
        status={progress.status}
        content={t(failure?.isUnknown ? 'page.signFooterBar.outcomeUnknown' : HEADLINES[progress.status])}
        description={failure?.description}
        retryUpdateType={failure?.retryUpdateType}
        onRetry={() => retry() && toast.success(t('page.signFooterBar.ledger.resent'))}
        onCancel={cancel}
        onDone={finish}
      />
    </View>
  )
}

const getStyles = createGetStyles(colors => ({
  screen: {flex: 1, gap: 12, paddingTop: 12, paddingHorizontal: 20},
  titleRow: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  title: {...roundedFont(16, '500', 20), color: colors['neutral-title-1']},
}))
