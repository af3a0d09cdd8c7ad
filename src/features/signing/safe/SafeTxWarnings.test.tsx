// @vitest-environment happy-dom
import {render, screen} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {SafeTxWarnings} from './SafeTxWarnings'

vi.mock('../frame/Warning', () => ({Warning: ({text}: {text: string}) => <p role="alert">{text}</p>}))

const SAFE = `0x${'ab'.repeat(20)}`
const TOKEN = `0x${'12'.repeat(20)}`

it.each([
  {call: 'that may hand over the Safe', to: SAFE.toUpperCase().replace('X', 'x'), data: '0x610b5925', warnings: 1},
  {call: 'that only takes a nonce', to: SAFE, data: '0x', warnings: 0},
  {call: 'of another contract', to: TOKEN, data: '0xa9059cbb', warnings: 0},
])('warns of a call $call: $warnings', ({to, data, warnings}) => {
  render(<SafeTxWarnings request={{from: SAFE, to, data, chainId: 1}} lacksEarlier={false} />)
  expect(screen.queryAllByRole('alert')).toHaveLength(warnings)
})
