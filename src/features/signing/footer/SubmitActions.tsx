import {useEffect, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {preferenceService} from '@/core/container'
import {isFresh} from '@/core/foundation/isFresh'
import {REPORT_TIMEOUT_ACTION_KEY} from '@/core/foundation/reports/actionTiming'
import {HOLDS_FOR_MS, useTellReviewInUse} from '@/core/signing/review'
import {Button} from '@/ui/classic/Button'
import {DoubleTapShield} from '@/ui/components/DoubleTapShield'
import {useAction} from '@/ui/hooks/useAction'
import {useThemeColors} from '@/ui/theme/useThemeColors'
import type {ActionRowProps} from './ActionRowProps'
import {ActionsContainer} from './ActionsContainer'
import {footerButtonStyles as styles} from './footerButtonStyles'
import {SignButton} from './SignButton'
import {useSubmitAction} from './useSubmitAction'

/** For keys that the app holds: Sign, then Confirm. */
export function SubmitActions({onSubmit, onCancel, chain, isSwap, isMiniSignTx, ...look}: ActionRowProps) {
  const {t} = useTranslation()
  const [isSecondStep, setIsSecondStep] = useState(Boolean(isMiniSignTx) && !look.gasLess)

  function goOn() {
    setIsSecondStep(true)
    if (isSwap)
      preferenceService.setReportActionTs(REPORT_TIMEOUT_ACTION_KEY.CLICK_SWAP_TO_SIGN, {chain: chain?.serverId})
  }

  return (
    <ActionsContainer onCancel={onCancel} isMiniSignTx={isMiniSignTx}>
      {isSecondStep ? (
        <View>
          <ConfirmButton disabledProcess={look.disabledProcess} onSubmit={onSubmit} />
          <DoubleTapShield />
        </View>
      ) : (
        <SignButton {...look} type="submit" title={t('page.signFooterBar.signAndSubmitButton')} onPress={goOn} />
      )}
    </ActionsContainer>
  )
}

function ConfirmButton({disabledProcess, onSubmit}: Pick<ActionRowProps, 'disabledProcess' | 'onSubmit'>) {
  const colors = useThemeColors()
  const {submitText, SubmitIcon, onPress} = useSubmitAction()

  // While the person types the password, the request may get a new finding, or end. The phone may sleep over it, too.
  const maySubmit = useRef(false)
  useEffect(() => {
    maySubmit.current = !disabledProcess
    return () => {
      maySubmit.current = false
    }
  }, [disabledProcess])

  const confirm = useAction(async () => {
    const pressedAt = Date.now()
    if ((await onPress()) && maySubmit.current && isFresh(pressedAt, HOLDS_FOR_MS)) await onSubmit()
  })
  // The phone's question for a finger is no sheet, and the review must be the same after it.
  useTellReviewInUse(confirm.isBusy)

  return (
    <Button
      title={submitText}
      icon={SubmitIcon && <SubmitIcon width={20} height={20} color={colors['neutral-title-2']} />}
      disabled={disabledProcess || confirm.isBusy}
      onPress={() => confirm.run()}
      buttonStyle={styles.button}
      titleStyle={styles.title}
    />
  )
}
