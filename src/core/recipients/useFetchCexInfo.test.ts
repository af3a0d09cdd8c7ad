// @vitest-environment happy-dom
import {renderHook, waitFor} from '@testing-library/react'
import {expect, it, vi} from 'vitest'
import {keyringService, whitelistService} from '@/core/container'
import {startTestCache} from '@/core/database/testCache'
import {openapi} from '@/core/foundation/api/openapi'
import {KEYRING_CLASS} from '@/core/keyring/keyringTypes'
import {useFetchCexInfo} from './useFetchCexInfo'

it('asks once about each watched or trusted address, never about an own one, and goes on after a failure', async () => {
  await startTestCache()
  const account = (address: string, type: string) => ({address, type, brandName: type})
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockResolvedValue([
    account('0xA1', KEYRING_CLASS.PRIVATE_KEY),
    account('0xB1', KEYRING_CLASS.WATCH),
    account('0xB2', KEYRING_CLASS.WATCH),
  ])
  // `0xa1` is `0xA1` of the private key in another spelling and drops out. `0xb2` is both watched
  // and trusted and is asked about once, which leaves `0xb1`, `0xb2` and `0xc1`.
  vi.spyOn(whitelistService, 'getWhitelist').mockReturnValue(['0xa1', '0xb2', '0xc1'])
  // Each request fails, so the three calls also prove that one rejection does not stop the queue.
  const describe = vi.spyOn(openapi, 'addrDesc').mockRejectedValue(new Error('offline'))
  renderHook(useFetchCexInfo)
  // Sorted, because the order of the requests is not what is tested.
  await waitFor(() => expect(describe.mock.calls.flat().sort()).toEqual(['0xb1', '0xb2', '0xc1']))
})
