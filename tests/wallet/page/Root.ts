import {loadFiles} from '@/platform/files'

/** The whole app, in a wallet that has been lived in, and with `ferno` for whoever drives it. */
export async function prepareRoot() {
  await loadFiles()
  await import('@/app/boot')
  const {prepareApp} = await import('./prepareApp')
  await prepareApp()
  return import('@/app/Root')
}
