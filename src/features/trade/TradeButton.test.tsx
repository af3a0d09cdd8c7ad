// @vitest-environment happy-dom
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {atom, getDefaultStore} from 'jotai'
import {useEffect} from 'react'
import {beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import type {AuthenticationResult} from '@/core/lock/AuthenticationPrompt'
import {isUnlocked} from '@/core/lock/apisLock'
import {type MiniApprovalGasState, miniApprovalGasAtom} from '@/core/signing/mini/directSignState'
import {type TradeRefresh, useTradeRefresh} from '@/core/trade/form/useTradeRefresh'
import {AuthenticationModal2024} from '@/features/auth/AuthenticationModal2024'
import {TradeButton} from './TradeButton'

vi.mock('react-native', () => import('react-native-web'))
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
// With `spy` the module keeps its real functions but they can be overridden, as the tests do with
// `isUnlocked`.
vi.mock('@/core/lock/apisLock', {spy: true})
// No sheet is drawn. The tests read the options given to `show` and call its callbacks themselves,
// in place of a user.
vi.mock('@/features/auth/AuthenticationModal2024', () => ({AuthenticationModal2024: {show: vi.fn()}}))
// A plain button that honours `disabled` and the press, which is all that the tests need to find
// and click it.
vi.mock('@/ui/components/Button', () => ({
  Button: ({disabled, onPress}: {disabled: boolean; onPress: () => void}) => (
    <button type="button" disabled={disabled} onClick={onPress} />
  ),
}))
vi.mock('@/features/auth/keychainIcons', () => ({RcIconPasswordCC: 'i'}))
vi.mock('@/features/auth/prompt/BiometricsIcon', () => ({BiometricsIcon: 'i'}))
vi.mock('@/ui/toast/toast', () => ({toast: {info: vi.fn()}}))
vi.mock('./SwapBridgeDappPopup', () => ({}))
vi.mock('./TwpStepApproveModal', () => ({}))

const ANSWER: AuthenticationResult = {
  hasSetupCustomPassword: true,
  authType: 'password',
  getValidatedPassword: () => '',
}

interface FormProps {
  quote: string
  submit: () => Promise<void>
  onDrawn: (refresh: TradeRefresh) => void
}

const counterAtom = atom(0)

/**
 * Joins the real refresh hook to the real `TradeButton`, so the tests see how a press holds and
 * releases the rounds.
 */
function Form({quote, submit, onDrawn}: FormProps) {
  const refresh = useTradeRefresh(counterAtom, true)
  // Without a dependency list this runs after every render, so the test has the latest `refresh`
  // and not the one of the first render.
  useEffect(() => onDrawn(refresh))
  // The quote serves as the key. Another quote is therefore what `TradeButton` takes as a changed
  // form. `canDirectSign` leads to the button that asks for authentication.
  const batch = {key: quote, way: 'direct' as const, isSubmitting: false, canDirectSign: true, buildError: null}
  return <TradeButton type="swap" submission={{...batch, awaitsGasCost: false, refresh, submit}} approval={undefined} />
}

/**
 * Renders the form, presses the button and returns handles with which a test can end the press and
 * look at the outcome.
 */
async function pressConfirm() {
  let refresh: TradeRefresh | undefined
  const submit = vi.fn()
  const formWith = (quote: string) => (
    <Form
      quote={quote}
      submit={submit}
      onDrawn={drawn => {
        refresh = drawn
      }}
    />
  )
  const {rerender} = render(formWith('first'))
  // The tests share `counterAtom`, so rounds are counted from here: 4 before and 5 afterwards
  // gives 1.
  const before = refresh?.round ?? 0
  // The async `act` lets the promises started by the press settle before the options of `show` are
  // read.
  await act(async () => fireEvent.click(screen.getByRole('button')))
  return {
    sheet: vi.mocked(AuthenticationModal2024.show).mock.lastCall?.[0],
    changeQuote: () => rerender(formWith('second')),
    submit,
    // Tells a held refresh apart from a live one that has had no new round, which would give 0.
    roundsSince: () => (refresh?.isLive ? refresh.round - before : 'held'),
  }
}

// `void` matters: vitest runs a function returned from `beforeEach` as cleanup, and
// `mockReturnValue` returns the mock, which is a function.
beforeEach(() => void vi.mocked(isUnlocked).mockReturnValue(true))

// Each row is a way in which a press ends without a submission. The refresh must be held until
// then and move on by exactly one round afterwards.
it.each<[string, (press: Awaited<ReturnType<typeof pressConfirm>>) => unknown]>([
  ['Cancel', ({sheet}) => sheet?.onCancel?.()],
  ['a swipe', ({sheet}) => sheet?.bottomSheetModalProps?.onDismiss?.()],
  [
    'a password that comes hours later',
    ({sheet}) => {
      // Sets the clock three hours ahead. Only `Date` is faked, because `waitFor` needs timers
      // that still run.
      vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3 * 3_600_000})
      onTestFinished(() => void vi.useRealTimers())
      sheet?.onFinished?.(ANSWER)
    },
  ],
  [
    'a password for another quote',
    ({sheet, changeQuote}) => {
      // The new key must arrive before the password does, so that the answer belongs to a quote
      // that is gone.
      changeQuote()
      sheet?.onFinished?.(ANSWER)
    },
  ],
])('asks for quotes again once %s has ended the press', async (_, end) => {
  const press = await pressConfirm()
  expect(press.roundsSince()).toBe('held')
  await end(press)
  await waitFor(() => expect(press.roundsSince()).toBe(1))
  expect(press.submit).not.toHaveBeenCalled()
})

// Here no sheet callback is called: the press itself must already lead to the new round.
it('asks for quotes again once the lock has ended the press', async () => {
  vi.mocked(isUnlocked).mockReturnValue(false)
  expect((await pressConfirm()).roundsSince()).toBe(1)
})

it('counts the press also when the cost comes only behind the password', async () => {
  const {sheet, submit} = await pressConfirm()
  // Set between the press and the password, which is the order under test. No jotai provider is
  // rendered, so the components read the default store.
  act(() => getDefaultStore().set(miniApprovalGasAtom, {} as MiniApprovalGasState))
  await act(async () => sheet?.onFinished?.(ANSWER))
  expect(submit).toHaveBeenCalledOnce()
})
