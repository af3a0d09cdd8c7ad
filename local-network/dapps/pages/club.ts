import {BrowserProvider, toQuantity} from 'ethers'
import {domain, ORDER, otherChain, PAYMENT, TEXT, TOKEN} from './samples'
import {showDapp} from './showDapp'

showDapp(wallet => {
  const provider = new BrowserProvider(wallet)
  const readChain = async () => Number((await provider.getNetwork()).chainId)
  return {
    connect: () => provider.send('eth_requestAccounts', []),
    readChain,
    signText: async () => (await provider.getSigner()).signMessage(TEXT),
    signTypedData: async () =>
      (await provider.getSigner()).signTypedData(domain(await readChain()), ORDER.types, ORDER.message),
    sendCoins: async () => (await (await provider.getSigner()).sendTransaction(PAYMENT)).hash,
    switchChain: async () => {
      const id = otherChain(await readChain())
      await provider.send('wallet_switchEthereumChain', [{chainId: toQuantity(id)}])
      return id
    },
    watchToken: () => provider.send('wallet_watchAsset', {type: 'ERC20', options: TOKEN}),
  }
})
