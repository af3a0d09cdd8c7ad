import {expect, it} from 'vitest'
import {type SignConditions, signButtonState} from './signButtonState'

const short = {code: 3001, level: 'forbidden', msg: 'balance'} as const
const lowLimit = {code: 3006, level: 'forbidden', msg: 'limit'} as const
const ownGas = {gasMethod: 'native', useGasLess: false, gasAccountCanPay: false} as const
const gasAccount = {...ownGas, gasMethod: 'gasAccount', gasAccountCanPay: true} as const

const stateWith = (conditions: Partial<SignConditions>) =>
  signButtonState({disabledProcess: false, checkErrors: [short], ...conditions})

it.each([
  {payer: 'free gas', gasPayment: {...ownGas, useGasLess: true}},
  {payer: 'the gas account', gasPayment: gasAccount},
])('$payer waives the balance check and nothing else', ({gasPayment}) => {
  expect(stateWith({gasPayment}).disabledProcess).toBe(false)
  const obstacles = [
    {disabledProcess: true},
    {hasUnProcessSecurityResult: true},
    {cantProcessReason: 'watched'},
    {checkErrors: [lowLimit, short]},
  ]
  for (const obstacle of obstacles) expect(stateWith({gasPayment, ...obstacle}).disabledProcess).toBe(true)
})

it('holds Sign back while the chosen gas account cannot pay, whoever else could', () => {
  const gasPayment = {...gasAccount, gasAccountCanPay: false, useGasLess: true}
  expect(stateWith({gasPayment, checkErrors: []}).disabledProcess).toBe(true)
})

it('names a short balance only where no offer does', () => {
  expect(stateWith({gasPayment: ownGas})).toEqual({disabledProcess: true, tooltipContent: undefined})
  expect(stateWith({})).toEqual({disabledProcess: true, tooltipContent: 'balance'})
})
