import PQueue from 'p-queue'
import {openapi} from '@/core/foundation/api/openapi'
import {ApprovalIndex, type ApprovalLists} from './ApprovalIndex'

interface LoadedApprovals extends ApprovalLists {
  /** Server ids of the chains of which approvals may be missing. */
  failedChains: string[]
}

const requests = new PQueue({concurrency: 40})

/** The approvals on every chain that the address has used. Once `signal` is aborted, no further request leaves. */
export async function fetchApprovals(address: string, signal?: AbortSignal): Promise<LoadedApprovals> {
  const chains = (await openapi.usedChainList(address)).map(({id}) => id)
  const askEachChain = <Answer>(request: (chain: string) => Promise<Answer>) =>
    Promise.allSettled(
      chains.map(chain =>
        requests.add(() => (signal?.aborted ? Promise.reject(new Error('Aborted')) : request(chain))),
      ),
    )
  const [nfts, tokens] = await Promise.all([
    askEachChain(chain => openapi.userNFTAuthorizedList(address, chain)),
    askEachChain(chain => openapi.tokenAuthorizedList(address, chain, {restfulPrefix: 'v2'})),
  ])

  // In the order of the chains, not of the answers: equal items then keep their places from load to load.
  const index = new ApprovalIndex()
  const hasNfts = nfts.map(answer => take(answer, list => index.addNfts(list)))
  const hasTokens = tokens.map(answer => take(answer, list => index.addTokens(list)))
  return {...index.toLists(), failedChains: chains.filter((_, at) => !hasNfts[at] || !hasTokens[at])}
}

/** False when the request failed, or its answer makes no sense. */
function take<Answer>(answer: PromiseSettledResult<Answer>, add: (answer: Answer) => void): boolean {
  if (answer.status === 'rejected') return false
  try {
    add(answer.value)
    return true
  } catch {
    return false
  }
}
