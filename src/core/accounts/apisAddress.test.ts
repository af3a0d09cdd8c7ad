/*
 * Removes accounts through the container's services and checks what each of these still remembers.
 * Every test starts with three accounts on two addresses: one address held by a key and also
 * watched, the other only watched. The first test removes them step by step, each step building on
 * the state before it, so their order matters. The second follows one connected site while a key
 * arrives and the watched entry goes.
 */
import {beforeEach, expect, it, vi} from 'vitest'
import {
  contactService,
  dappService,
  keyringService,
  preferenceService,
  sessionService,
  transactionHistoryService,
  transactionWatcherService,
  whitelistService,
} from '@/core/container'
import {changeBalances, getBalance} from '@/core/database/balance/balanceCache'
import {SimpleKeyring} from '@/core/keyring/kinds/SimpleKeyring'
import {OTHER_KEY, PHRASE_ADDRESSES, PRIVATE_KEY} from '@/core/keyring/testWallet'
import {accountFor} from '@/core/provider/accountFor'
import {getAllAccountsToDisplay} from './apisAccount'
import {addWatchAddress, getAllMyAccount, getCurrentAccount, removeAddress} from './apisAddress'

const [ADDRESS = '', OTHER = ''] = PHRASE_ADDRESSES
const withKey = {address: ADDRESS, type: 'Simple Key Pair', brandName: 'Simple Key Pair'}
const watched = {address: ADDRESS, type: 'Watch Address', brandName: 'Watch Address'}
const otherWatched = {...watched, address: OTHER}

beforeEach(async () => {
  await keyringService.boot('password')
  // The expected lists below follow this order of adding: key, watched, other watched.
  await keyringService.addKeyring(new SimpleKeyring([PRIVATE_KEY]))
  await addWatchAddress(ADDRESS)
  await addWatchAddress(OTHER)
})

it('forgets an address with its last account and gives sites another one', async () => {
  preferenceService.setCurrentAccount(withKey)
  changeBalances([{address: ADDRESS, balance: {total_usd_value: 7, chain_list: []}}])
  preferenceService.addAddressAvatar(ADDRESS, 'picture')
  preferenceService.updatePinAddresses([withKey, watched].map(({address, brandName}) => ({address, brandName})))
  contactService.updateAlias({address: ADDRESS, name: 'Savings'})
  whitelistService.addWhitelist(ADDRESS)
  const removeHistory = vi.spyOn(transactionHistoryService, 'forget')
  transactionWatcherService.addTx(`${ADDRESS}_1_ETH`, {nonce: '1', hash: '0x1', chain: 'ETH'})
  // The first two sites use the account that goes first, and only one of them is connected. The
  // third uses another address and must keep it until that goes too.
  dappService.addDapp([
    {origin: 'https://one.example', isConnected: true, currentAccount: withKey},
    {origin: 'https://two.example', currentAccount: withKey},
    {origin: 'https://three.example', isConnected: true, currentAccount: otherWatched},
  ])
  const tell = vi.spyOn(sessionService, 'broadcastEvent')
  expect(await getAllAccountsToDisplay()).toMatchObject([
    {...withKey, aliasName: 'Savings', balance: 7},
    {...watched, balance: 7},
    {...otherWatched, balance: undefined},
  ])

  // The watched entry still holds the address, so balance and alias stay. The pin goes by address
  // and brand, so only one of the two is dropped.
  await removeAddress(withKey)
  expect(getBalance(ADDRESS)?.total_usd_value).toBe(7)
  expect(contactService.getAliasByAddress(ADDRESS)?.alias).toBe('Savings')
  expect(preferenceService.getPinAddresses()).toEqual([{address: ADDRESS, brandName: 'Watch Address'}])
  expect(getCurrentAccount()).toMatchObject(watched)
  expect(Object.values(dappService.getDapps()).map(dapp => dapp.currentAccount)).toMatchObject([
    watched,
    watched,
    otherWatched,
  ])
  // The successor has the same address, so there is no change for a connected site to hear of.
  expect(tell).not.toHaveBeenCalled()

  // Now nothing holds the address, and all that was stored under it has to go.
  await removeAddress(watched)
  expect(getBalance(ADDRESS)).toBeNull()
  expect(preferenceService.getAddressAvatar(ADDRESS)).toBeUndefined()
  expect(contactService.getAliasByMap()).not.toHaveProperty(ADDRESS)
  expect(whitelistService.isInWhiteList(ADDRESS)).toBe(false)
  expect(removeHistory).toHaveBeenCalledExactlyOnceWith({address: ADDRESS})
  expect(transactionWatcherService.store.pendingTx).toEqual({})

  // Somebody chooses an account while the list of the others is read.
  await addWatchAddress(ADDRESS)
  preferenceService.setCurrentAccount(watched)
  // The mock switches accounts in the middle of the await and then offers the key account as the
  // first of the list. The removal compares the current account only after that await, so the
  // newer choice stands.
  vi.spyOn(keyringService, 'getAllVisibleAccountsArray').mockImplementationOnce(async () => {
    preferenceService.setCurrentAccount(otherWatched)
    return [withKey]
  })
  await removeAddress(watched)
  expect(getCurrentAccount()).toEqual(otherWatched)

  // The last account takes its keyring along, and the connected site is told of an empty list.
  await removeAddress(otherWatched)
  expect(keyringService.keyrings).toEqual([])
  expect(getCurrentAccount()).toBeNull()
  expect(tell).toHaveBeenLastCalledWith('ferno_accountsChanged', [], 'https://three.example')
  await expect(removeAddress(otherWatched)).rejects.toThrow('No keyring found for the requested account.')
  expect(await getAllMyAccount()).toEqual([])

  // No site was ever allowed to see the address that comes next.
  await keyringService.addKeyring(new SimpleKeyring([OTHER_KEY]))
  preferenceService.setCurrentAccount((await getAllMyAccount())[0])
  // There is a current account again, but the site was disconnected when the last one went, so it
  // gets null.
  expect(accountFor({data: {method: 'eth_accounts'}, origin: 'https://three.example'})).toBeNull()
})

it('leaves a site with its address when the key of that comes, and when the watched entry goes', async () => {
  const origin = 'https://shop.example'
  await removeAddress(withKey)
  preferenceService.setCurrentAccount(watched)
  dappService.addDapp({origin, isConnected: true, currentAccount: watched})
  // Drops calls recorded earlier, so that the last check counts only what follows.
  const tell = vi.spyOn(sessionService, 'broadcastEvent').mockClear()

  // Site and wallet both move from the watched entry to the key with the same address, so removing
  // the watched entry then changes nothing for them.
  await keyringService.addKeyring(new SimpleKeyring([PRIVATE_KEY]))
  expect([dappService.getDapp(origin)?.currentAccount, getCurrentAccount()]).toEqual([withKey, withKey])
  await removeAddress(watched)
  expect([dappService.getDapp(origin)?.currentAccount, getCurrentAccount()]).toEqual([withKey, withKey])
  expect(tell).not.toHaveBeenCalled()
})
