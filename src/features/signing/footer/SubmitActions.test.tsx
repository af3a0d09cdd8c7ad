// @vitest-environment happy-dom
import {act, fireEvent, render, screen} from '@testing-library/react'
import {expect, it, onTestFinished, vi} from 'vitest'
import {SubmitActions} from './SubmitActions'

const {askForPassword} = vi.hoisted(() => ({askForPassword: vi.fn()}))
vi.mock('react-native', () => import('react-native-web'))
vi.mock('./useSubmitAction', () => ({useSubmitAction: () => ({submitText: 'Confirm', onPress: askForPassword})}))
vi.mock('./ActionsContainer', () => ({ActionsContainer: 'div'}))
vi.mock('./SignButton', () => ({}))
vi.mock('@/ui/toast/toast', () => ({}))
vi.mock('@/ui/components/DoubleTapShield', () => ({DoubleTapShield: 'i'}))
vi.mock('@/ui/classic/Button', () => ({
  Button: ({title, onPress}: {title: string; onPress: () => void}) => (
    <button type="button" onClick={onPress}>
      {title}
    </button>
  ),
}))

it.each([
  {password: 'at once', minutes: 1, signed: 1},
  {password: 'hours later', minutes: 180, signed: 0},
])('signs what was confirmed $signed times if the password comes $password', async ({minutes, signed}) => {
  let answer = (_isOwner: boolean) => {}
  askForPassword.mockReturnValue(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  const onSubmit = vi.fn()
  render(<SubmitActions isMiniSignTx disabledProcess={false} onSubmit={onSubmit} onCancel={() => {}} />)
  fireEvent.click(screen.getByRole('button', {name: 'Confirm'}))
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + minutes * 60_000})
  onTestFinished(() => void vi.useRealTimers())
  await act(async () => answer(true))
  expect(onSubmit).toHaveBeenCalledTimes(signed)
})
