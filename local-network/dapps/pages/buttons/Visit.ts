import {type Address, createWalletClient, custom, erc721Abi, type Hex, publicActions} from 'viem'
import {CONTRACTS} from '../../../chain/operator'

/** Where a page is served, and where its local network answers. */
export interface Site {
  origin: string
  apiUrl: string
}

export type Visit = ReturnType<typeof startVisit>

/** By their labels. No label contains another, so that a test finds a button by a part of its name. */
export type Buttons<Wallet = Visit> = Record<string, (wallet: Wallet) => Promise<unknown>>

/** A page and the wallet that visits it. */
export function startVisit(provider: Parameters<typeof custom>[0], site: Site) {
  const wallet = createWalletClient({transport: custom(provider)}).extend(publicActions)

  async function readAccount() {
    const [account] = await wallet.getAddresses()
    if (!account) throw new Error('not connected')
    return account
  }

  return {
    ...site,
    wallet,
    readAccount,

    send: async (transaction: {to?: Address; value?: bigint; data?: Hex}) =>
      wallet.sendTransaction({account: await readAccount(), chain: null, ...transaction}),

    /** The number of a piece of Play Art that the account owns. */
    async findPiece() {
      const to = await readAccount()
      const art = {address: CONTRACTS.art, abi: erc721Abi}
      const received = await wallet.getContractEvents({...art, eventName: 'Transfer', args: {to}, fromBlock: 0n})
      for (const {tokenId} of received.map(({args}) => args)) {
        if (tokenId === undefined) continue
        if ((await wallet.readContract({...art, functionName: 'ownerOf', args: [tokenId]})) === to) return tokenId
      }
      throw new Error('the account owns no Play Art')
    },
  }
}
