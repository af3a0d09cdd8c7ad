/*
 * Joins the route's NFT, account and recipient with a locally chosen amount and gives them to the
 * common send form. The form gets a batch that describes the transfer, and its submit runs
 * `sendNFT` through `useVisitAction`. Success leads to the home screen, and an error becomes a
 * translated toast.
 */
import {useState} from 'react'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {messageOf} from '@/core/foundation/errors'
import {isValidHexAddress} from '@/core/foundation/format/address'
import {sendNFT} from '@/core/send/sendNFT'
import {submitWayOf} from '@/core/signing/submit/submitBatch'
import {translateMessage} from '@/i18n'
import {useVisitAction} from '@/ui/hooks/useVisitAction'
import {resetNavigationTo} from '@/ui/navigation/resetNavigationTo'
import {useFernoAppNavigation} from '@/ui/navigation/useFernoAppNavigation'
import {useRouteParams} from '@/ui/navigation/useRouteParams'
import {toast} from '@/ui/toast/toast'
import {SendForm} from '../form/SendForm'
import {NFTSection} from './NFTSection'

/** Sends an NFT from the account that holds it to the recipient that the route names, and ends on the home screen. */
export function SendNFT() {
  const navigation = useFernoAppNavigation()
  // The empty default keeps `to` a string, so the address check below can take it directly.
  const {nftItem: nft, fromAccount: account, toAddress: to = '', ...route} = useRouteParams<'SendNFT'>()
  const chain = useFindChain({serverId: nft?.chain})
  const [amount, setAmount] = useState(1)
  // The home screen is opened only if the visit was not aborted while the send was under way;
  // otherwise it would pull the person away from wherever they are now.
  const send = useVisitAction(
    async (visit, what: Parameters<typeof sendNFT>[0]) => {
      await sendNFT(what)
      if (!visit.aborted) resetNavigationTo(navigation, 'Home')
    },
    {
      once: true,
      key: `send NFT ${nft?.id} from ${account?.address}`,
      onError: error => toast.info(translateMessage(messageOf(error))),
    },
  )
  // This return has to stay below the hooks, since React needs the same hooks in each render.
  if (!nft || !chain || !account) return null

  // The key exists only for a valid address and an amount above zero. It contains the amount, so
  // going from 1 to 2 gives a different key.
  const batch = {
    key: isValidHexAddress(to) && amount > 0 ? [to, nft.id, amount].join() : undefined,
    isSubmitting: send.isBusy,
    canDirectSign: submitWayOf(account.type, chain, true) === 'direct',
  }
  return (
    <SendForm
      account={account}
      recipient={{address: to, brandName: route.addressBrandName, addrDesc: route.addrDesc}}
      batch={batch}
      onSubmit={() => send.run({account, chain, nft, to, amount})}
    >
      <NFTSection
        nftItem={nft}
        collectionName={route.collectionName}
        chainItem={chain}
        value={amount}
        onChange={setAmount}
      />
    </SendForm>
  )
}
