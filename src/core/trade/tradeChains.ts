import type {Chain, ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain, findChainByEnum} from '@/core/foundation/chains/findChain'
import {t} from '@/i18n'

/** Also a chain that the app ships with but the published list lacks. */
export function findKnownChain(chain: ChainEnum): Chain | undefined {
  return findChainByEnum(chain) ?? findChain({enum: chain}, Object.values(CHAINS))
}

/** A chain of the published list: only those can be asked and sent to. */
export function listedChain(chain: ChainEnum): Chain {
  const found = findChainByEnum(chain)
  if (!found) throw new Error(t('background.error.notFindChain', {chain}))
  return found
}
