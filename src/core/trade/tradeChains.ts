import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain, ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS, CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {findChain, findChainByEnum} from '@/core/foundation/chains/findChain'
import {t} from '@/i18n'

/** Also a chain that the app ships with but the published list lacks. */
export function findKnownChain(chain: ChainEnum): Chain | undefined {
  return findChainByEnum(chain) ?? findChain({enum: chain}, Object.values(CHAINS))
}

/** Ethereum stands in for a chain that the wallet does not know. */
export function chainOfToken(token: TokenItem): ChainEnum {
  return findChain({serverId: token.chain})?.enum ?? CHAINS_ENUM.ETH
}

/** A chain of the published list: only those can be asked and sent to. */
export function listedChain(chain: ChainEnum): Chain {
  const found = findChainByEnum(chain)
  if (!found) throw new Error(t('background.error.notFindChain', {chain}))
  return found
}
