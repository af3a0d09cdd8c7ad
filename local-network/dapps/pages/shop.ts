import {createWalletClient, custom} from 'viem'
import {domain, ORDER, otherChain, PAYMENT, TEXT, TOKEN} from './samples'
import {showDapp} from './showDapp'

showDapp(provider => {
  const wallet = createWalletClient({transport: custom(provider)})
  const readAccount = async () => {
    const [account] = await wallet.getAddresses()
    if (!account) throw new Error('not connected')
    return account
  }
  return {
    connect: () => wallet.requestAddresses(),
    readChain: () => wallet.getChainId(),
    signText: async () => wallet.signMessage({account: await readAccount(), message: TEXT}),
    signTypedData: async () =>
      wallet.signTypedData({
        account: await readAccount(),
        domain: domain(await wallet.getChainId()),
        primaryType: 'Order',
        ...ORDER,
      }),
    sendCoins: async () => wallet.sendTransaction({account: await readAccount(), chain: null, ...PAYMENT}),
    switchChain: async () => {
      const id = otherChain(await wallet.getChainId())
      await wallet.switchChain({id})
      return id
    },
    watchToken: () => wallet.watchAsset({type: 'ERC20', options: TOKEN}),
  }
})
