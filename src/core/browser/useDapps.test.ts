// @vitest-environment happy-dom
import {act, renderHook} from '@testing-library/react'
import {expect, it} from 'vitest'
import {dappService} from '@/core/container'
import {createDappBySession} from '@/core/dapps/createDappBySession'
import {useDappCurrentAccount, useDapps} from './useDapps'

/**
 * The same object goes in by `setDappCurrentAccount` and is looked for under `currentAccount` in
 * the first test.
 */
const account = {address: '0x1', type: 'type', brandName: 'brand'}

it('follows the service, and changes only the fields that it is asked to', () => {
  const origin = 'https://shop.test'
  dappService.addDapp({origin, name: 'Shop', isConnected: true})
  const {result} = renderHook(() => ({...useDapps(), ...useDappCurrentAccount()}))
  expect(result.current.isDappConnected(origin)).toBe(true)

  // This bypasses the hook and goes straight to the service, so the view changes only through the
  // subscription that `dappsAtom` opens on mount.
  act(() => dappService.disconnect(origin))
  expect(result.current.isDappConnected(origin)).toBe(false)

  // Each call is a patch or a change of one field. The name given at the start must outlive all
  // three.
  act(() => {
    result.current.updateFavorite(origin, true)
    result.current.setDapp({origin, chainId: 'BSC'})
    result.current.setDappCurrentAccount(origin, account)
  })
  expect(result.current.dapps[origin]).toMatchObject({
    name: 'Shop',
    isFavorite: true,
    chainId: 'BSC',
    currentAccount: account,
  })
})

it('makes a record for a favourite or a described site, but not for an account', () => {
  const {result} = renderHook(() => ({...useDapps(), ...useDappCurrentAccount()}))
  // The check comes before the patch, so the refusal leaves no half-filled record behind.
  expect(() => result.current.setDappCurrentAccount('https://unknown.test', account)).toThrow('dapp not found')
  expect(dappService.getDapp('https://unknown.test')).toBeUndefined()

  // Even taking the mark away from an unknown site creates its record first.
  act(() => result.current.updateFavorite('http://new.test', false))
  expect(result.current.dapps['http://new.test']).toMatchObject({origin: 'http://new.test', name: '', favoriteAt: null})

  const {info, ...record} = createDappBySession({origin: 'http://club.test'})
  if (!info) throw new Error('the record has no description')
  const described = (id: string) => ({...record, info: {...info, id}})
  // `addDapp` replaces the record's own `http` origin by the one that its description's id leads
  // to, so the bare `club.test` ends up under `https`.
  act(() => result.current.addDapp([described('club.test'), described('https://game.test')]))
  // The service is shared with the test above, whose sites come earlier among the keys.
  expect(Object.keys(result.current.dapps).slice(-2)).toEqual(['https://club.test', 'https://game.test'])
})
