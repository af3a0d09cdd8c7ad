import {BottomSheetScrollView} from '@gorhom/bottom-sheet'
import {useEffect} from 'react'
import {View} from 'react-native'
import type {DeviceKind} from '@/core/hardware/DeviceKind'
import type {RetryUpdateType} from '@/core/provider/transaction/txRetry'
import {useApprovalPopup} from '@/core/signing/approval/useApprovalPopup'
import {Text} from '@/ui/components/Text'
import {RcIconTickCC, RcIconWarningCircleCC} from '@/ui/icons/commonIcons'
import {DevicePicture} from '@/ui/icons/DevicePicture'
import type {WalletBrandIcon} from '@/ui/icons/walletIcons'
import {createGetStyles} from '@/ui/theme/createGetStyles'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeStyles} from '@/ui/theme/useThemeStyles'
import {Dots} from '@/ui/toast/Dots'
import {FooterDoneButton, FooterResend, FooterResendCancelGroup} from './panelFooters'

/** "UNCONFIRMED": it goes on by itself, and nobody needs to do anything. */
type ApprovalPopupStatus = 'WAITING' | 'SENDING' | 'UNCONFIRMED' | 'FAILED' | 'REJECTED' | 'RESOLVED'

interface ApprovalPopupContainerProps {
  /** The hardware wallet to draw. */
  hdType?: DeviceKind['hdType']
  /** Stands on the Retry button. */
  BrandIcon?: WalletBrandIcon
  status: ApprovalPopupStatus
  /** The status in words. */
  content: string
  description?: string | undefined
  retryUpdateType?: RetryUpdateType | undefined
  onRetry: () => void
  onCancel: () => void
  onDone?: () => void
  /** It stands in a sheet that takes its height from it, not in the full approval's. */
  isMini?: boolean
}

/** Quick changes of the status move the sheet only once. */
const SETTLE_MS = 10

/** Shows how far a signature has come and why it failed, above the buttons that suit that. */
export function ApprovalPopupContainer(props: ApprovalPopupContainerProps) {
  const {
    hdType,
    BrandIcon,
    status,
    content,
    description,
    retryUpdateType,
    onRetry,
    onCancel,
    onDone,
    isMini = false,
  } = props
  const {styles, colors} = useThemeStyles(getStyles)
  const isUnconfirmed = status === 'UNCONFIRMED'
  const isFailure = isUnconfirmed || status === 'FAILED' || status === 'REJECTED'
  const isUnderWay = status === 'WAITING' || status === 'SENDING'
  const contentColor = status === 'RESOLVED' ? 'green-default' : 'neutral-title-1'
  useSheetHeight(isFailure && description ? 1 : 0, !isMini)
  const Explanation = isMini ? View : BottomSheetScrollView

  return (
    <View style={isMini ? styles.miniPanel : styles.panel}>
      {hdType && !isFailure && (
        <View style={styles.picture}>
          <DevicePicture hdType={hdType} />
        </View>
      )}
      <View style={styles.statusLine} aria-live="polite">
        {isFailure && (
          <RcIconWarningCircleCC
            color={colors[isUnconfirmed ? 'orange-default' : 'red-default']}
            width={24}
            height={24}
          />
        )}
        {status === 'RESOLVED' && <RcIconTickCC color={colors[contentColor]} width={20} height={20} />}
        <View style={styles.words}>
          <Text style={[styles.content, {color: colors[contentColor]}]}>{content}</Text>
          {isUnderWay && <Dots color={contentColor} />}
        </View>
      </View>
      {/* Only an explanation may fill the sheet: its content keeps the greater height also while it is low. */}
      {description ? (
        <Explanation tabIndex={isMini ? undefined : 0} style={isMini ? styles.miniExplanation : styles.explanation}>
          <Text role="alert" selectable style={styles.description}>
            {description}
          </Text>
        </Explanation>
      ) : (
        <View style={styles.gap} />
      )}
      {isUnderWay && <FooterResend onResend={onRetry} />}
      {isFailure && (
        <FooterResendCancelGroup
          onResend={onRetry}
          onCancel={onCancel}
          retryUpdateType={retryUpdateType}
          BrandIcon={BrandIcon}
        />
      )}
      {status === 'RESOLVED' && onDone && <FooterDoneButton onDone={onDone} />}
    </View>
  )
}

function useSheetHeight(index: number, isInApproval: boolean) {
  const {snapToIndexPopup} = useApprovalPopup()
  useEffect(() => {
    if (!isInApproval) return
    const timer = setTimeout(() => snapToIndexPopup(index), SETTLE_MS)
    return () => clearTimeout(timer)
  }, [index, isInApproval, snapToIndexPopup])
}

const getStyles = createGetStyles(colors => ({
  panel: {flex: 1, gap: 8},
  picture: {alignSelf: 'center', marginVertical: 16},
  statusLine: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 28},
  words: {flexDirection: 'row', alignItems: 'flex-end', flexShrink: 1},
  content: {...roundedFont(20, '800', 24), flexShrink: 1, textAlign: 'center'},
  explanation: {flex: 1, marginBottom: 8},
  miniPanel: {gap: 12},
  miniExplanation: {marginBottom: 12},
  gap: {height: 4},
  description: {...roundedFont(16, '400', 21), textAlign: 'center', color: colors['neutral-foot']},
}))
