import {useAtomValue} from 'jotai'
import {useEffect, useRef} from 'react'
import {useTranslation} from 'react-i18next'
import {StyleSheet} from 'react-native'
import {isAccountSupportDirectSign} from '@/core/accounts/accountUtils'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {PRESS_BACKDROP} from '@/core/signing/mini/miniErrors'
import {miniProgressAtom} from '@/core/signing/mini/miniRequest'
import {Text} from '@/ui/components/Text'
import {ControlledSheet} from '@/ui/sheets/ControlledSheet'
import {roundedFont} from '@/ui/theme/fontFaces'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import {toastWithDotAnimation} from '@/ui/toast/toast'
import {FooterBar} from '../footer/FooterBar'
import {DraftGasLine} from '../transaction/draftControls'
import {gasLineOf} from './gasLineOf'
import {MiniActionStatus} from './MiniActionStatus'
import {type MiniFaceProps, useMiniSignTx} from './useMiniSignTx'

/** The small sheet with a batch's cost and the button that signs it. */
export function MiniApproval({request, chain}: MiniFaceProps) {
  const {account, task} = request
  const {review, sign} = useMiniSignTx({request, chain})
  const progress = useAtomValue(miniProgressAtom)
  const hasStarted = progress.status !== 'idle'
  // A device's person follows the run in the sheet. A key on the phone needs only a toast.
  const hasKey = isAccountSupportDirectSign(account.type)
  const signsUnseen = hasStarted && hasKey
  useSubmittingToast(signsUnseen && !progress.error)
  const closeReason = useRef<string>(undefined)

  // It asks the task itself: the sheet may call the handler of a draw from before the start.
  function cancelUnlessSigning() {
    if (!(hasKey && task?.hasStarted)) task?.cancel(closeReason.current)
  }

  const gasLine = (
    <DraftGasLine
      {...gasLineOf(review, account)}
      draft={review.draft}
      setDraft={({selectedGas}) => review.choose({gas: selectedGas})}
      isDisabledGasPopup={hasStarted}
    />
  )
  return (
    <ControlledSheet
      visible={Boolean(request.visible) && !signsUnseen}
      title={request.title}
      contentStyle={styles.content}
      onBackdropPress={() => {
        closeReason.current = PRESS_BACKDROP
      }}
      onClose={cancelUnlessSigning}
    >
      <FooterBar
        isMiniSignTx
        account={account}
        chain={chain}
        isSwap={review.draft?.request.isSwap}
        Header={review.initError ? <GasUnknown /> : gasLine}
        Progress={hasStarted && <MiniActionStatus progress={progress} device={findDeviceKind(account.type)} />}
        disabledProcess={review.isLoading}
        checkErrors={review.checkErrors}
        gasPayment={review.gasPayment}
        onSubmit={sign}
        onCancel={() => task?.cancel()}
      />
    </ControlledSheet>
  )
}

/** It goes by itself when one of the review's next tries succeeds. */
function GasUnknown() {
  const {t} = useTranslation()
  const colors = useThemeColors()
  return (
    <Text role="alert" style={[styles.unknown, {color: colors['neutral-title-1']}]}>
      {t('page.signTx.failToFetchGasCost')}
    </Text>
  )
}

function useSubmittingToast(isShown: boolean) {
  const {t} = useTranslation()
  useEffect(() => {
    if (isShown) return toastWithDotAnimation(t('page.miniSignFooterBar.submitting'), {duration: 0})
  }, [isShown, t])
}

const styles = StyleSheet.create({
  // The footer keeps its own room above the system's bar.
  content: {paddingBottom: 0},
  unknown: {...roundedFont(16, '700', 20), paddingVertical: 12, textAlign: 'center'},
})
