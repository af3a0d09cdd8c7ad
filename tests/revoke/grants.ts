import {
  type Address,
  createWalletClient,
  erc20Abi,
  erc721Abi,
  type Hash,
  http,
  maxUint256,
  parseAbi,
  parseEther,
  publicActions,
} from 'viem'
import {privateKeyToAccount} from 'viem/accounts'
import {permit2Abi} from '../../local-network/chain/abis'
import {CONTRACTS} from '../../local-network/chain/operator'
import {PLACED} from '../../local-network/chain/parties'
import {waitUntilMined} from '../../local-network/chain/waitUntilMined'
import {ADDRESSES, PRIVATE_KEY} from '../wallet/contents'
import type {World} from '../wallet/startWorld'

const {dollar, leaf, art, items, exchange, lending} = CONTRACTS
const artAbi = parseAbi(['function mint(address to)', 'function minted() view returns (uint256)'])
const owner = ADDRESSES.key

const connect = (world: World, chainId: number) =>
  createWalletClient({
    account: privateKeyToAccount(PRIVATE_KEY),
    transport: http(world.rpcUrls[chainId]),
  }).extend(publicActions)

/** The private key's address grants one approval of each kind, and one on BNB Chain. Gives the count of those that hold. */
export async function grantEachKind(world: World): Promise<() => Promise<number>> {
  const [eth, bsc] = [connect(world, 1), connect(world, 56)]
  const mined = async (sent: Promise<Hash>, node = eth) => waitUntilMined(node, await sent)
  const token = {address: dollar, abi: erc20Abi, chain: null}
  const permit2 = {address: PLACED.Permit2, abi: permit2Abi, chain: null}
  const nft = (address: Address) => ({address, abi: erc721Abi, chain: null})

  await mined(eth.writeContract({address: art, abi: artAbi, chain: null, functionName: 'mint', args: [owner]}))
  const piece = await eth.readContract({address: art, abi: artAbi, functionName: 'minted'})
  await mined(eth.writeContract({...token, functionName: 'approve', args: [PLACED.Drainer, maxUint256]}))
  await mined(
    eth.writeContract({...permit2, functionName: 'approve', args: [leaf, exchange, parseEther('40'), 2 ** 40]}),
  )
  await mined(eth.writeContract({...nft(art), functionName: 'approve', args: [exchange, piece]}))
  await mined(eth.writeContract({...nft(items), functionName: 'setApprovalForAll', args: [exchange, true]}))
  await mined(bsc.writeContract({...token, functionName: 'approve', args: [lending, 7_000_000n]}), bsc)

  return async () => {
    const left = await Promise.all([
      eth.readContract({...token, functionName: 'allowance', args: [owner, PLACED.Drainer]}),
      eth
        .readContract({...permit2, functionName: 'allowance', args: [owner, leaf, exchange]})
        .then(([amount]) => amount),
      eth.readContract({...nft(art), functionName: 'getApproved', args: [piece]}),
      eth.readContract({...nft(items), functionName: 'isApprovedForAll', args: [owner, exchange]}),
      bsc.readContract({...token, functionName: 'allowance', args: [owner, lending]}),
    ])
    return left.filter(answer => BigInt(answer) !== 0n).length
  }
}
