// @vitest-environment happy-dom
import {act, fireEvent, render, screen} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import type {PropsWithChildren} from 'react'
import {expect, it, onTestFinished, vi} from 'vitest'
import {LEDGER} from '@/core/hardware/ledger/ledgerKind'
import {isReviewInUseAtom} from '@/core/signing/review'
import {DeviceActions} from './DeviceActions'
import {SubmitActions} from './SubmitActions'

const {ask} = vi.hoisted(() => ({ask: vi.fn()}))
vi.mock('react-native', () => import('react-native-web'))
vi.mock('./useSubmitAction', () => ({useSubmitAction: () => ({submitText: 'Confirm', onPress: ask})}))
vi.mock('@/core/hardware/useDeviceStatus', () => ({useDeviceStatus: () => ({ensureConnected: ask})}))
vi.mock('./ActionsContainer', () => ({ActionsContainer: ({children}: PropsWithChildren) => children}))
vi.mock('./SignButton', () => ({SignButton: PlainButton}))
vi.mock('@/ui/classic/Button', () => ({Button: PlainButton}))
vi.mock('@/ui/icons/walletIcons', () => ({getWalletIcon: () => 'i'}))
vi.mock('@/ui/toast/toast', () => ({}))
vi.mock('@/ui/components/DoubleTapShield', () => ({DoubleTapShield: 'i'}))

function PlainButton({title, onPress}: {title: string; onPress: () => void}) {
  return (
    <button type="button" onClick={onPress}>
      {title}
    </button>
  )
}

/** The next question waits for what this returns. */
function holdAnswer() {
  let answer = (_isGiven: boolean) => {}
  ask.mockReturnValue(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  return answer
}

it.each([
  {answer: 'password', minutes: 1, signed: 1},
  {answer: 'password', minutes: 180, signed: 0},
  {answer: 'device', minutes: 1, signed: 1},
  {answer: 'device', minutes: 180, signed: 0},
])('signs what was confirmed $signed times if the $answer comes $minutes minutes later', async test => {
  const answer = holdAnswer()
  const onSubmit = vi.fn()
  const row = {isMiniSignTx: true, disabledProcess: false, onSubmit, onCancel: () => {}}
  render(
    test.answer === 'device' ? <DeviceActions {...row} device={LEDGER} address="0x1" /> : <SubmitActions {...row} />,
  )
  fireEvent.click(screen.getByRole('button', {name: /Confirm/}))
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + test.minutes * 60_000})
  onTestFinished(() => void vi.useRealTimers())
  await act(async () => answer(true))
  expect(onSubmit).toHaveBeenCalledTimes(test.signed)
})

it('has nothing renewed while the phone asks for a finger', async () => {
  const answer = holdAnswer()
  render(<SubmitActions isMiniSignTx disabledProcess={false} onSubmit={() => {}} onCancel={() => {}} />)
  fireEvent.click(screen.getByRole('button', {name: 'Confirm'}))
  expect(getDefaultStore().get(isReviewInUseAtom)).toBe(true)
  await act(async () => answer(false))
  expect(getDefaultStore().get(isReviewInUseAtom)).toBe(false)
})
