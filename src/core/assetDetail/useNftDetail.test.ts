// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {getDefaultStore} from 'jotai'
import {expect, it, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {sceneAccountInfoAtom} from '@/core/accounts/scenes/sceneAccounts'
import {keyringService} from '@/core/container'
import {startTestCache} from '@/core/database/testCache'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {nftOf} from '@/core/portfolio/testing/testAssets'
import {useNftDetail} from './useNftDetail'

it('sends as the account on whose card the button is, of two that have the address', async () => {
  await startTestCache()
  // Only the type tells these two entries apart, so a lookup by address alone would return the
  // same one for both cards.
  const entries = ['Ledger Hardware', 'HD Key Tree'].map(type => ({address: '0xa', type, brandName: type}))
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue(entries)
  // Loads the account list from the mocked keyring first, because the hook reads it with automatic
  // fetching turned off.
  await getDefaultStore().set(accountsAtom)
  const {result} = renderQuery(useNftDetail, {token: nftOf('1')})
  for (const account of entries) {
    await act(() => result.current.send({account, nft: nftOf('1')}))
    // The scene's account shows who will send: it has to change with each card in turn.
    expect(getDefaultStore().get(sceneAccountInfoAtom).SendNFT?.currentAccount).toMatchObject(account)
  }
})
