/*
 * Chooses one of three buttons: one that opens a list of outside dapps, one that signs directly,
 * or one that submits, after a confirmation if the approval takes two steps. `submission` carries
 * what they share: the key of the form's state, the submit function and the `refresh` that is held
 * while the user confirms. A new key releases that hold, which also ends a confirmation still open
 * for the old one.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {Keyboard, StyleSheet, View} from 'react-native'
import type {ApprovalNeed} from '@/core/trade/allowance'
import type {useExternalSwapBridgeDapps} from '@/core/trade/externalDapps'
import type {TradeType} from '@/core/trade/slippage'
import {DirectSignButton} from '@/features/signing/DirectSignButton'
import {Button} from '@/ui/components/Button'
import {Tip} from '@/ui/components/Tip'
import {SwapBridgeDappPopup} from './SwapBridgeDappPopup'
import {TwpStepApproveModal} from './TwpStepApproveModal'
import type {TradeSubmission} from './useTradeSubmit'

/**
 * Translation keys by trade type. `as const` keeps them as literals, and `SubmitButton` and
 * `DappButton` look them up by `type`.
 */
const TITLES = {
  swap: {
    plain: 'page.swap.title',
    withApproval: 'page.swap.approve-swap',
    onDapp: 'component.externalSwapBrideDappPopup.swapOnDapp',
  },
  bridge: {
    plain: 'page.bridge.title',
    withApproval: 'page.bridge.approve-and-bridge',
    onDapp: 'component.externalSwapBrideDappPopup.bridgeOnDapp',
  },
} as const

interface SubmitButtonProps {
  type: TradeType
  submission: TradeSubmission
  /** Of the chosen quote. Absent while quotes load. */
  approval: ApprovalNeed | undefined
}

type OutsideDapps = Pick<ReturnType<typeof useExternalSwapBridgeDapps>, 'data' | 'openTab'>

interface TradeButtonProps extends SubmitButtonProps {
  /** Given where the wallet itself cannot trade. */
  outsideDapps?: OutsideDapps
}

/** The main button of a swap or bridge form, with the dialogs that it opens. */
export function TradeButton({outsideDapps, ...props}: TradeButtonProps) {
  // The hooks stand above the branches, so they run in the same order whichever button is drawn.
  const {key, refresh} = props.submission
  // Should the form change all the same while it is held, the press no longer counts.
  const onChange = useEffectEvent((_key?: string) => refresh.release('confirmation'))
  // The key is only the trigger, as `onChange` ignores its value. The effect also runs on mount,
  // so `release` is called once before any press.
  useEffect(() => onChange(key), [key])
  // Outside dapps win over direct signing: when they are given, `canDirectSign` is not looked at.
  if (outsideDapps) return <DappButton type={props.type} {...outsideDapps} />
  return props.submission.canDirectSign ? <ConfirmButton {...props} /> : <SubmitButton {...props} />
}

/**
 * Authentication happens within `DirectSignButton`. A cancel asks for a new round with
 * `refresh.again`, and a finish goes straight to `submit`.
 */
function ConfirmButton({submission}: SubmitButtonProps) {
  const {refresh, submit} = submission
  return (
    <DirectSignButton batch={submission} onBeforeAuth={Keyboard.dismiss} onCancel={refresh.again} onFinished={submit} />
  )
}

function SubmitButton({type, submission: {key, isSubmitting, refresh, submit}, approval}: SubmitButtonProps) {
  const {t} = useTranslation()

  // With a two-step approval the press does not submit. It holds the refresh,
  // `refresh.isConfirming` opens the modal, and `submit` runs from its confirm button.
  function press() {
    Keyboard.dismiss()
    if (approval?.shouldTwoStepApprove) refresh.hold('confirmation')
    else void submit()
  }

  // While `approval` is undefined the plain title shows and the modal stays closed. The button is
  // disabled without a key, so nothing can be pressed before there is something to submit.
  return (
    <>
      <Button
        title={t(TITLES[type][approval?.shouldApproveToken ? 'withApproval' : 'plain'])}
        disabled={key === undefined || isSubmitting}
        loading={isSubmitting}
        onPress={press}
      />
      <TwpStepApproveModal
        open={refresh.isConfirming && Boolean(approval?.shouldTwoStepApprove)}
        onConfirm={submit}
        onCancel={() => refresh.release('confirmation')}
      />
    </>
  )
}

function DappButton({type, data: dapps, openTab}: OutsideDapps & {type: TradeType}) {
  const {t} = useTranslation()
  const [visible, setVisible] = useState(false)
  // Built once for both cases. With no dapps it is disabled and wrapped in a tip that says why;
  // otherwise it opens the popup.
  const button = <Button title={t(TITLES[type].onDapp)} disabled={!dapps.length} onPress={() => setVisible(true)} />
  if (!dapps.length) {
    return (
      <Tip content={t('component.externalSwapBrideDappPopup.noDapps')}>
        <View style={styles.inert}>{button}</View>
      </Tip>
    )
  }
  return (
    <>
      {button}
      <SwapBridgeDappPopup visible={visible} onClose={() => setVisible(false)} dappList={dapps} openTab={openTab} />
    </>
  )
}

// The tip gets the press in place of the disabled button.
const styles = StyleSheet.create({inert: {pointerEvents: 'none'}})
