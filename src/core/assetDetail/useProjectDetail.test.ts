// @vitest-environment happy-dom
import {getDefaultStore} from 'jotai'
import {expect, it, vi} from 'vitest'
import {accountsAtom} from '@/core/accounts/list/accountsAtom'
import {keyringService} from '@/core/container'
import {updateExpiredTime} from '@/core/database/updateExpiredTime'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import {DisplayedProject} from '@/core/portfolio/defi/DisplayedProject'
import {fakeRemote} from '@/core/portfolio/testing/fakeRemote'
import {protocolOf} from '@/core/portfolio/testing/testAssets'
import {useProjectDetail} from './useProjectDetail'

const newRemote = fakeRemote()

it.each([
  {isSingleAddress: true, hears: 'on the return'},
  {isSingleAddress: false, hears: 'on the return'},
  {isSingleAddress: true, hears: 'while it is open'},
  {isSingleAddress: false, hears: 'while it is open'},
])('leaves out what was withdrawn, $hears (one address: $isSingleAddress)', async ({isSingleAddress, hears}) => {
  const bank = protocolOf('bank', 1000)
  const remote = newRemote({protocols: [bank, protocolOf('other', 5)]})
  const account = {address: remote.address, type: 'HD Key Tree', brandName: 'HD Key Tree'}
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([account])
  await getDefaultStore().set(accountsAtom)
  // This record stays at $1,000 throughout, so the empty result at the end shows that it no longer
  // counts once the loaded list lacks the project.
  const params = {data: new DisplayedProject(bank, bank.portfolio_item_list), isSingleAddress, account}
  const {result, rerender} = renderQuery(({isInFront}) => useProjectDetail(params, isInFront), {isInFront: true})
  await pass(5000)
  expect(result.current).toMatchObject({total: '$1,000.00', sections: [{account}]})

  // In these cases the screen is in the background during the withdrawal, and the change of
  // isInFront on the return starts the load.
  if (hears === 'on the return') rerender({isInFront: false})
  remote.protocols = [protocolOf('other', 5)]
  // The hook loads without force in both cases, which asks again only for what has expired. The
  // withdrawal would go unnoticed if the list still counted as recent.
  await updateExpiredTime(remote.address)
  await pass(1)
  if (hears === 'on the return') rerender({isInFront: true})
  else renewBalances([remote.address])
  await pass(5000)
  expect(result.current).toMatchObject({total: '$0.00', sections: []})
})
