import {expect, it} from 'vitest'
import {writeFileSync} from 'node:fs'
import {KEYRING_TYPE} from '../keyringTypes'
import {PHRASE, PRIVATE_KEY, OTHER_KEY, startWallet} from '../testWallet'
import {Encryptor} from './encryptor'

const A = '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266'
const ODD: unknown[] = [null, 0, 7, 'x', '', true, {}, [], [null], [7], ['x'], [{}], [{address: null}], {x: null}, {x: 1}, {[A]: null}, {[A]: {}}, {[A]: {hdPath: null}}, {[A]: {hdPath: 7, index: 'x'}}]
const GOOD: Record<string, Record<string, unknown>> = {}

it('odd', async () => {
  const first = startWallet()
  await first.service.boot('old')
  await first.service.importPrivateKey(PRIVATE_KEY)
  for (const type of Object.values(KEYRING_TYPE)) {
    try { await first.service.addNewKeyring(type, type === KEYRING_TYPE.SimpleKeyring ? [OTHER_KEY] : type === KEYRING_TYPE.HdKeyring ? {mnemonic: PHRASE, activeIndexes: [0]} as never : undefined) } catch (e) { GOOD[`failed ${type}`] = {e: String(e)} }
  }
  const state = first.writes.at(-1)
  const enc = new Encryptor()
  const entries = (await enc.decrypt('old', state?.vault ?? '')) as {type: string; data: unknown}[]
  const out: string[] = [JSON.stringify(entries), JSON.stringify(GOOD)]
  const good = entries[0]
  for (const entry of entries.slice(1)) {
    const data = entry.data as Record<string, unknown>
    const keys = new Set([...Object.keys(data ?? {}), 'accounts', 'accountDetails', 'accountToAdd', 'addresses', 'networkIdsMap', 'paths', 'indexes', 'hdPath', 'brandsMap'])
    const variants: [string, unknown][] = ODD.map(odd => [`data=${JSON.stringify(odd)}`, {...entry, data: odd}])
    for (const key of keys) for (const odd of ODD) variants.push([`${key}=${JSON.stringify(odd)}`, {...entry, data: {...data, [key]: odd}}])
    for (const odd of ODD) variants.push([`ADDRESSES=${JSON.stringify(odd)}`, {...entry, addresses: odd}])
    for (const [name, variant] of variants) {
      try {
        const vault = await enc.encrypt('old', [good, variant])
        const {service} = startWallet({...state, vault, unencryptedKeyringData: []} as never)
        await service.submitPassword('old')
        if (service.getVaultError()) { out.push(`CLOSED ${entry.type} ${name}: ${service.getVaultError()?.message}`); continue }
        await service.getAllVisibleAccountsArray()
        await service.getAllAddresses()
        await service.getAllTypedAccounts()
        await service.getAccounts()
        await service.hasAddress(A)
        await service.persistAllKeyrings()
      } catch (error) { out.push(`FAIL ${entry.type} ${name}: ${(error as Error).stack?.split('\n').slice(0, 3).join('|')}`) }
    }
  }
  writeFileSync('/tmp/vault-odd.txt', out.join('\n'))
  expect(1).toBe(1)
}, 500_000)
