// @vitest-environment happy-dom
import {expect, it, vi} from 'vitest'
import {onEscapeKey} from './index.web'

it('closes nothing under a sheet that has to stay open', () => {
  const press = () => window.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}))
  const closeLower = vi.fn(() => true)
  onEscapeKey(closeLower)
  const removeUpper = onEscapeKey(() => false)
  press()
  expect(closeLower).not.toHaveBeenCalled()
  removeUpper()
  press()
  expect(closeLower).toHaveBeenCalledOnce()
})
