import {cpSync} from 'node:fs'
import {join} from 'node:path'
import {exportApp} from '../../exportApp'

/** Builds the app with a second page, seeded.html, which leaves a wallet for it to find. Gives the app's folder. */
export async function exportSeededWallet(parent: string): Promise<string> {
  const [wallet, seeded] = [join(parent, 'wallet'), join(parent, 'seeded')]
  await exportApp({folder: wallet, platform: 'web'})
  await exportApp({folder: seeded, platform: 'web', root: './scripts/bench/support/seededWallet/Root'})
  // Only a page of the same origin reaches the app's storage.
  cpSync(seeded, wallet, {recursive: true, force: false})
  cpSync(join(seeded, 'index.html'), join(wallet, 'seeded.html'))
  return wallet
}
