import {expect, it} from 'vitest'
import {type GasPayer, payerOf} from './payerOf'

type Means = 'coins' | 'freeGas' | 'gasAccount'

const nothing = {isFirm: false}
const earlier = (payer: GasPayer) => ({payer, isFirm: false})
const now = (payer: GasPayer) => ({payer, isFirm: true})

it.each<{wish: ReturnType<typeof earlier> | typeof nothing; can: Means[]; pays: GasPayer; isDirect?: boolean}>([
  {wish: nothing, can: ['coins', 'gasAccount'], pays: 'native'},
  {wish: nothing, can: ['gasAccount'], pays: 'gasAccount'},
  {wish: nothing, can: ['freeGas', 'gasAccount'], pays: 'gasAccount'},
  {wish: nothing, can: ['coins', 'freeGas', 'gasAccount'], pays: 'gasAccount'},
  // It has to be claimed.
  {wish: nothing, can: ['freeGas'], pays: 'native'},

  {wish: earlier('native'), can: ['coins', 'freeGas', 'gasAccount'], pays: 'native'},
  {wish: earlier('native'), can: ['gasAccount'], pays: 'gasAccount'},
  {wish: earlier('gasAccount'), can: ['coins', 'gasAccount'], pays: 'gasAccount'},
  {wish: earlier('gasAccount'), can: ['coins'], pays: 'native'},
  {wish: earlier('freeGas'), can: ['freeGas', 'gasAccount'], pays: 'freeGas'},
  {wish: earlier('freeGas'), can: ['coins', 'gasAccount'], pays: 'native'},
  {wish: earlier('freeGas'), can: ['gasAccount'], pays: 'gasAccount'},

  // Whom the person has just chosen stays, with a way to let them pay.
  {wish: now('native'), can: ['gasAccount'], pays: 'native'},
  {wish: now('gasAccount'), can: ['coins'], pays: 'gasAccount'},

  {wish: nothing, can: ['freeGas', 'gasAccount'], isDirect: false, pays: 'native'},
  {wish: nothing, can: ['gasAccount'], isDirect: false, pays: 'gasAccount'},
  // The sponsor has withdrawn. Nobody's prepaid money takes its place by itself.
  {wish: now('freeGas'), can: ['gasAccount'], isDirect: false, pays: 'native'},
])('with $wish, of those who can ($can) $pays pays; direct: $isDirect', ({wish, can, isDirect = true, pays}) => {
  const [isShort, freeGas, gasAccount] = [!can.includes('coins'), can.includes('freeGas'), can.includes('gasAccount')]
  expect(payerOf(wish, {isShort, freeGas, gasAccount, isDirect})).toBe(pays)
})
