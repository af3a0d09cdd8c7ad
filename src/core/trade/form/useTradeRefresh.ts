import {type PrimitiveAtom, useAtom, useAtomValue} from 'jotai'
import {useEffect, useEffectEvent, useState} from 'react'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {useIsAppSeen} from '@/core/foundation/useIsAppSeen'
import {useOnBalancesRenewed} from '@/core/portfolio/balances/renewBalances'
import {isReviewInUseAtom} from '@/core/signing/review'

/** What has followed the press on the form's button: a dialog, and then the signing. */
type Step = 'confirmation' | 'signing'

export interface TradeRefresh {
  /** Changes whenever balances and quotes are to be read again. It stands still unless the form is live. */
  round: number
  isFocused: boolean
  /** The form is in front, and nothing of it is being confirmed or edited in a gas sheet. */
  isLive: boolean
  isConfirming: boolean
  again(): void
  /** Keeps what the person confirms from being replaced under them, until that step is released. */
  hold(step: Step): void
  release(step: Step): void
}

/** When a swap or bridge form reads anew: in front again, after a transaction, with new balances, and on request. */
export function useTradeRefresh(counterAtom: PrimitiveAtom<number>, isFocused: boolean): TradeRefresh {
  const [counter, setCounter] = useAtom(counterAtom)
  const [step, setStep] = useState<Step>()
  const [round, setRound] = useState(counter)
  const isReviewInUse = useAtomValue(isReviewInUseAtom)
  // Whatever is asked or on its way when the phone is put away grows as old as that.
  const isInFront = useIsAppSeen() && isFocused
  const isLive = isInFront && !step && !isReviewInUse
  if (isLive && round !== counter) setRound(counter)
  // The lock can end a confirmation without an answer.
  if (!isInFront && step === 'confirmation') setStep(undefined)

  const again = () => setCounter(count => count + 1)
  // What a bridge pays out arrives without a transaction of the wallet.
  useOnBalancesRenewed(again)

  useEffect(() => {
    if (!isInFront) return
    const advance = () => setCounter(count => count + 1)
    advance()
    eventBus.on(EVENTS.RELOAD_TX, advance)
    return () => void eventBus.off(EVENTS.RELOAD_TX, advance)
  }, [isInFront, setCounter])

  return {
    round,
    isFocused,
    isLive,
    isConfirming: step === 'confirmation',
    again,
    hold: setStep,
    release: ended => setStep(held => (held === ended ? undefined : held)),
  }
}

/** What the form has read may be old by the next round. */
export function useReadInRounds({round}: Pick<TradeRefresh, 'round'>, read: () => unknown) {
  const readAgain = useEffectEvent((_round: number) => void read())
  useEffect(() => readAgain(round), [round])
}
