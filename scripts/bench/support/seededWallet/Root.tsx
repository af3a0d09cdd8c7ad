import {use} from 'react'
import {Text} from 'react-native'
import {loadFiles} from '@/platform/files'
import {SEEDED} from './seed'

/** Puts a wallet into the browser's storage, so that a measurement finds one that has to be unlocked. */
async function makeWallet(): Promise<string> {
  await loadFiles()
  await import('@/app/boot')
  const {fillWallet} = await import('./fillWallet')
  const query = new URLSearchParams(location.search)
  await fillWallet({addresses: Number(query.get('addresses') ?? 1), tokens: Number(query.get('tokens') ?? 0)})
  return SEEDED
}

const made = makeWallet()

export function Root() {
  return <Text>{use(made)}</Text>
}
