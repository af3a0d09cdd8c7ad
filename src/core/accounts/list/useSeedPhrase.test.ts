// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService} from '@/core/container'
import {changeBalances} from '@/core/database/balance/balanceCache'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {addKeyringAndactiveAndPersistAccounts, generateKeyringWithMnemonic} from '@/core/keyring/apis/apiMnemonic'
import {PHRASE, PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {useAccountsToDisplay} from './useAccountsToDisplay'
import {useSeedPhrase} from './useSeedPhrase'

const [FIRST = '', SECOND = ''] = PHRASE_ADDRESSES
const OTHER_PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

it('lists each seed phrase with its own addresses, one without an address too', async () => {
  await keyringService.boot('password')
  // This phrase gets no address, so its keyring must still appear, with an empty list.
  await generateKeyringWithMnemonic(OTHER_PHRASE)
  // A keyring without a seed phrase: toMatchObject also compares the array's length, so an extra
  // entry for it would fail the test.
  await keyringService.importPrivateKey(PRIVATE_KEY)
  // The balance puts SECOND ahead of FIRST in the expected list, although it is added after it.
  changeBalances([{address: SECOND, balance: {total_usd_value: 3, chain_list: []}}])
  await addKeyringAndactiveAndPersistAccounts(PHRASE, '', [
    {address: FIRST, index: 1},
    {address: SECOND, index: 2},
  ])

  // Rejects on every call until mockRestore, so a repeated read cannot succeed before the error
  // has been seen.
  const read = vi.spyOn(keyringService, 'getAllTypedAccounts').mockRejectedValue(new Error('unreadable'))
  const {result} = renderQuery(() => ({...useSeedPhrase(), ...useAccountsToDisplay()}), {})
  await waitFor(() => expect(result.current.isError).toBe(true))
  read.mockRestore()
  await act(() => result.current.refetch())
  await waitFor(() =>
    expect(result.current.seedPhraseList).toMatchObject([
      {type: 'HD Key Tree', list: []},
      {type: 'HD Key Tree', list: [{address: SECOND}, {address: FIRST}]},
    ]),
  )

  expect(result.current.isError).toBe(false)

  // An entry leads to its keyring, which has the keys.
  await act(() => keyringService.setLocked())
  // The lock event makes the list load again. The old entries go only because that load succeeds
  // with nothing, since a failed one would keep them.
  await waitFor(() => expect(result.current.accountsList).toEqual([]))
})
