import {messageOf} from '@/core/foundation/errors'
import {type SubmitOutcome, wasShown} from '@/core/signing/submit/submitBatch'
import {type BatchForm, useSubmitBatch} from '@/core/signing/submit/useSubmitBatch'
import type {TradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {useReturnHome} from '@/features/history/useReturnHome'
import {t, translateMessage} from '@/i18n'
import {toast} from '@/ui/toast/toast'

interface TradeForm<Input> extends Omit<BatchForm<Input>, 'isFocused' | 'sendInFull'> {
  refresh: TradeRefresh
  /** Through the full approval. It keeps the record of the trade itself. */
  sendInFull(input: Input): Promise<void>
  /** The trade is out, or may be: the form must not offer it again. */
  onSent(): void
}

export type TradeSubmission = ReturnType<typeof useTradeSubmit>

/** Signs a swap or a bridge. Its quote is frozen until that ends, and a failure or a refusal keeps the form as it is. */
export function useTradeSubmit<Input>({refresh, sendInFull, onSent, ...form}: TradeForm<Input>) {
  const returnHome = useReturnHome()
  const batch = useSubmitBatch({
    ...form,
    isFocused: refresh.isFocused,
    sendInFull: input => sendInFull(input).then(() => undefined),
  })

  function conclude(outcome: SubmitOutcome<Input>) {
    if (outcome.status === 'aborted') return
    if (outcome.status === 'sent' && outcome.way === 'full') returnHome()
    if (outcome.status === 'sent' || outcome.status === 'maybeSent') return onSent()
    if (outcome.status === 'unbuilt') toast.info(t('page.swap.pleaseRetry'))
    if (outcome.status === 'failed' && !wasShown(outcome)) toast.error(translateMessage(messageOf(outcome.error)))
    refresh.again()
  }

  async function submit() {
    refresh.hold('signing')
    const outcome = await batch.submit()
    // A second press leaves the hold to the first.
    if (outcome.status === 'ignored' && batch.key !== undefined) return
    refresh.release('signing')
    conclude(outcome)
  }

  return {...batch, refresh, submit}
}
