/*
 * Registers the MetaMask test page as a dapp and opens it in the dapp browser. The record is keyed
 * by origin, while the page to load is passed separately as the initial URL.
 */
import {useOpenDappView} from '@/core/browser/opened/useOpenDappView'
import {useDapps} from '@/core/browser/useDapps'
import {CHAINS_ENUM} from '@/core/foundation/chains/chainTable'

const ORIGIN = 'https://metamask.github.io'

/** A public page with a button for every request that a wallet may get. */
export const TEST_DAPP_URL = `${ORIGIN}/test-dapp/`

const DAPP_METAMASK_TEST_DAPP = {
  origin: ORIGIN,
  name: 'MetaMask Test Dapp',
  chainId: CHAINS_ENUM.ETH,
  isFavorite: true,
  info: {
    id: ORIGIN,
    name: 'E2E Test Dapp',
    description: '',
    logo_url: '',
    tags: [],
    user_range: 'User <100',
    chain_ids: ['eth', 'scrl'],
  },
}

export function useSheetWebViewTester() {
  const {dapps, addDapp, updateFavorite} = useDapps()
  const {openUrlAsDapp} = useOpenDappView()

  function makeSureTestDapp() {
    // A known dapp is only marked as favourite, so its other stored data, such as a chosen chain,
    // is not overwritten by the defaults above.
    if (dapps[ORIGIN]) updateFavorite(ORIGIN, true)
    else addDapp(DAPP_METAMASK_TEST_DAPP)
  }

  function openMetaMaskTestDapp() {
    // Comes first so that the dapp is registered before the browser is asked to open it.
    makeSureTestDapp()
    openUrlAsDapp(
      {origin: ORIGIN, openTime: Date.now(), $openParams: {initialUrl: TEST_DAPP_URL}},
      {isActiveDapp: true},
    )
  }

  return {makeSureTestDapp, openMetaMaskTestDapp}
}
