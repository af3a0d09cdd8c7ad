import {expect, it} from 'vitest'
import {chainInitials} from './chainInitials'

it('takes the first characters of a chain, never half of one', () => {
  expect(['Sepolia', 'A Beta', '🦊🦊🦊🦊', 'X'].map(chainInitials)).toEqual(['Sep', 'AB', '🦊🦊🦊', 'X'])
})
