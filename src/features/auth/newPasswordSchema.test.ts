import {expect, it} from 'vitest'
import {t} from '@/i18n'
import {newPasswordSchema} from './newPasswordSchema'

it.each([
  {confirmPassword: 'don’t lose—me', error: undefined},
  {confirmPassword: "don't lose-me", error: 'Passwords do not match'},
])('compares a password that an iPhone hides with $confirmPassword, which shows', ({confirmPassword, error}) => {
  const values = {password: "don't lose--me", confirmPassword, checked: true}
  expect(newPasswordSchema(t).confirmPassword(confirmPassword, values)).toBe(error)
})

it('counts a password that an iPhone shows shorter than it is stored', () => {
  expect(newPasswordSchema(t).password('abcde—f')).toBeUndefined()
})
