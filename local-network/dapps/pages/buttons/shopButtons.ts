/*
 * Maps the labels of the shop's buttons to the requests they make of a wallet: reading, signing,
 * sending, and changing networks or watched tokens. A button receives the visit, awaits what it
 * must know first, such as the account or a quote, and returns the answer for the page to print.
 * Swaps take their minimum from the exchange's present quote, and wrapping looks up the wrapped
 * coin of the wallet's current chain.
 */
import {encodeFunctionData, erc721Abi, maxUint256, parseEther, toHex} from 'viem'
import {exchangeAbi, guestbookAbi, wrappedCoinAbi} from '../../../chain/abis'
import {CHAINS, CUSTOM_CHAIN} from '../../../chain/catalog'
import {CONTRACTS} from '../../../chain/operator'
import {PLACED} from '../../../chain/parties'
import {domain, ORDER, otherChain, PAYMENT, TEXT, TOKEN} from '../samples'
import {approveAllArt, approveDollars, batch, dollars, transferDollars} from './calls'
import {signIn, signPermit, signPermit2} from './signatures'
import type {Buttons, Visit} from './Visit'

const {exchange, art, dollar, leaf} = CONTRACTS
/**
 * Wrap and Unwrap share this amount, so one Unwrap takes back exactly what one Wrap put in.
 */
const COINS = parseEther('0.1')
const DOLLARS = dollars('100')

/** Creates a contract that answers every call with the number 42. */
const SMALLEST_CONTRACT = '0x600a600c600039600a6000f3602a60005260206000f3'

/** What an honest dapp asks of a wallet. */
export const shopButtons = {
  Connect: ({wallet}) => wallet.requestAddresses(),
  'Read chain': ({wallet}) => wallet.getChainId(),
  'Switch chain': async ({wallet}) => {
    // The target depends on the present chain, so it is read first: from 1 the wallet goes to 56,
    // from any other chain to 1. The id is returned because switchChain itself resolves to nothing
    // that could be shown.
    const id = otherChain(await wallet.getChainId())
    await wallet.switchChain({id})
    return id
  },

  'Sign text': async ({wallet, readAccount}) => wallet.signMessage({account: await readAccount(), message: TEXT}),
  'Sign in': visit => signIn(visit, visit.origin),
  'Sign typed data': async ({wallet, readAccount}) =>
    wallet.signTypedData({
      account: await readAccount(),
      domain: domain(await wallet.getChainId()),
      primaryType: 'Order',
      ...ORDER,
    }),
  'Sign permit': visit => signPermit(visit, exchange, DOLLARS),
  'Permit2 for one token': visit => signPermit2(visit, exchange, [[dollar, DOLLARS]]),
  'Permit2 for two tokens': visit =>
    signPermit2(visit, exchange, [
      [dollar, DOLLARS],
      [leaf, parseEther('40')],
    ]),

  'Send coins': ({send}) => send(PAYMENT),
  'Send tokens': ({send}) => send(transferDollars(PAYMENT.to, dollars('25'))),
  'Send NFT': async ({send, readAccount, findPiece}) => {
    // The tuple's length matters: three arguments select the safeTransferFrom without a data
    // parameter. The sender must own the piece, hence the account as the first argument.
    const args = [await readAccount(), PAYMENT.to, await findPiece()] as const
    return send({to: art, data: encodeFunctionData({abi: erc721Abi, functionName: 'safeTransferFrom', args})})
  },
  'Approve unlimited': ({send}) => send(approveDollars(exchange, maxUint256)),
  'Revoke approval': ({send}) => send(approveDollars(exchange, 0n)),
  'Approve NFT': async ({send, findPiece}) => {
    // Grants a single piece by its id, unlike approveAllArt, which grants the whole collection.
    const args = [exchange, await findPiece()] as const
    return send({to: art, data: encodeFunctionData({abi: erc721Abi, functionName: 'approve', args})})
  },
  'Approve collection': ({send}) => send(approveAllArt(exchange)),
  'Pay and approve': ({send}) =>
    send(batch(transferDollars(PAYMENT.to, dollars('25')), approveDollars(exchange, DOLLARS))),

  'Swap coins': async visit => {
    // The quote must be for the same COINS that are sent as value below, or the minimum would not
    // fit the trade.
    const args = [await readMinimum(visit, 'tokensFor', COINS)] as const
    const data = encodeFunctionData({abi: exchangeAbi, functionName: 'buyTokens', args})
    return visit.send({to: exchange, value: COINS, data})
  },
  'Swap tokens': async visit => {
    // Sells DOLLARS for at least the quoted coins. The exchange needs an allowance of Play Dollar
    // before this can succeed.
    const args = [DOLLARS, await readMinimum(visit, 'coinsFor', DOLLARS)] as const
    return visit.send({to: exchange, data: encodeFunctionData({abi: exchangeAbi, functionName: 'sellTokens', args})})
  },
  'Wrap coins': async visit => {
    // deposit takes no arguments: the amount to wrap is the value sent along.
    const data = encodeFunctionData({abi: wrappedCoinAbi, functionName: 'deposit'})
    return visit.send({to: await findWrappedCoin(visit), value: COINS, data})
  },
  Unwrap: async visit => {
    // Here the amount is an argument and no value is sent. The account must already hold that much
    // of the wrapped coin.
    const data = encodeFunctionData({abi: wrappedCoinAbi, functionName: 'withdraw', args: [COINS]})
    return visit.send({to: await findWrappedCoin(visit), data})
  },
  'Deploy contract': ({send}) => send({data: SMALLEST_CONTRACT}),
  'Greet with free gas': ({send}) =>
    send({to: PLACED.Guestbook, data: encodeFunctionData({abi: guestbookAbi, functionName: 'greet', args: [TEXT]})}),

  'Add network': visit => offerNetwork(visit, CUSTOM_CHAIN.id),
  'Offer a wrong node': visit => offerNetwork(visit, 1),
  'Watch token': ({wallet}) => wallet.watchAsset({type: 'ERC20', options: TOKEN}),
  'Watch under a false name': ({wallet}) =>
    wallet.watchAsset({type: 'ERC20', options: {address: leaf, symbol: 'GOLD', decimals: 2}}),
} satisfies Buttons

/** Half a per cent below what the exchange gives now. */
async function readMinimum({wallet}: Visit, functionName: 'tokensFor' | 'coinsFor', amount: bigint) {
  // The quote is read through the wallet's own connection, so it comes from the chain that the
  // wallet is on.
  const quote = await wallet.readContract({address: exchange, abi: exchangeAbi, functionName, args: [amount]})
  // Multiplies before dividing, since bigint division drops the fraction: a quote of 2000n gives
  // 1990n, and 199n gives 198n.
  return (quote * 995n) / 1000n
}

async function findWrappedCoin({wallet}: Visit) {
  // Asked at each press, because the user may have switched chains since the last one.
  const chainId = await wallet.getChainId()
  const chain = [...CHAINS, CUSTOM_CHAIN].find(({id}) => id === chainId)
  // Stops before anything is sent to a wrong address; the page prints the message as the button's
  // result.
  if (!chain) throw new Error(`the shop does not know chain ${chainId}`)
  return chain.wrappedCoin
}

/** Offers the network that wallets do not know, with the node of the given chain. */
function offerNetwork({wallet, apiUrl}: Visit, nodeOf: number) {
  const {id, name, coin} = CUSTOM_CHAIN
  // The chain id and the explorer are those of the custom chain whatever nodeOf is; only the RPC
  // path follows it. With nodeOf 1 the wallet is offered the custom id together with the node of
  // chain 1.
  const network = {
    chainId: toHex(id),
    chainName: name,
    nativeCurrency: {name: coin.name, symbol: coin.symbol, decimals: 18},
    rpcUrls: [`${apiUrl}/rpc/${nodeOf}`],
    blockExplorerUrls: [`${apiUrl}/scan/${id}`],
  }
  return wallet.request({method: 'wallet_addEthereumChain', params: [network]})
}
