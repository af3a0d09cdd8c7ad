import * as files from '@/platform/files'
import * as keychain from '@/platform/keychain'
import * as launch from '@/platform/launch'
import * as links from '@/platform/links'
import * as sqlite from '@/platform/sqlite'
import {contractCases} from '@/platform/sqlite/contractCases'

const modules = {files, keychain, launch, links, sqlite, contractCases, loadCache: () => import('./cache')}

declare global {
  /** A page without a screen: tests reach the browser's platform layer through it. */
  var platform: typeof modules
}

globalThis.platform = modules

export function Root() {
  return null
}
