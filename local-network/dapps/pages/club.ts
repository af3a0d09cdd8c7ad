/*
 * Runs a dapp page whose requests go through ethers. Each press wraps the chosen provider in a new
 * BrowserProvider, and the buttons send the shared samples.
 */
import {BrowserProvider, toQuantity} from 'ethers'
import {domain, ORDER, otherChain, PAYMENT, TEXT, TOKEN} from './samples'
import {showDapp} from './showDapp'

/**
 * ethers gives the chain id as a bigint, which would neither equal the number 1 in otherChain nor
 * pass through JSON.stringify.
 */
const readChain = async (provider: BrowserProvider) => Number((await provider.getNetwork()).chainId)

// The shop's basic requests, made with another library.
showDapp(wallet => new BrowserProvider(wallet), {
  Connect: provider => provider.send('eth_requestAccounts', []),
  'Read chain': readChain,
  'Sign text': async provider => (await provider.getSigner()).signMessage(TEXT),
  'Sign typed data': async provider =>
    (await provider.getSigner()).signTypedData(domain(await readChain(provider)), ORDER.types, ORDER.message),
  'Send coins': async provider => (await (await provider.getSigner()).sendTransaction(PAYMENT)).hash,
  'Switch chain': async provider => {
    const id = otherChain(await readChain(provider))
    // The wallet method expects the id as hex text: 56 becomes 0x38.
    await provider.send('wallet_switchEthereumChain', [{chainId: toQuantity(id)}])
    return id
  },
  'Watch token': provider => provider.send('wallet_watchAsset', {type: 'ERC20', options: TOKEN}),
})
