import {expect, it, onTestFinished, vi} from 'vitest'
import {subtle} from '@/platform/crypto'
import {Encryptor} from './encryptor'

it('gives back the value for its password only', async () => {
  const value = [{type: 'a', data: {list: [1, 'ü', null]}}]
  const text = await new Encryptor().encrypt('password', value)
  expect(await new Encryptor().decrypt('password', text)).toEqual(value)
  await expect(new Encryptor().decrypt('Password', text)).rejects.toThrow('Incorrect password')
  expect(JSON.parse(text).kdf).toMatchObject({name: 'PBKDF2', hash: 'SHA-256', rounds: 600_000})
})

it.each([
  ['caf\u00e9', 'cafe\u0301'],
  [`don't "lose"--me...`, 'don’t «\u00a0lose\u00a0»—me…'],
])('opens for %s also when another keyboard has made it %s', async (one, other) => {
  const encryptor = new Encryptor({rounds: 1})
  expect(await encryptor.decrypt(other, await encryptor.encrypt(one, 7))).toBe(7)
  expect(await encryptor.decrypt(one, await encryptor.encrypt(other, 7))).toBe(7)
})

it.each([
  {by: 'an extension that takes it as it is', password: 'cafe\u0301', data: '80c7f35b534d4c4ce3a6070354a495f834'},
  {by: 'an app that knew of accents only', password: 'cafe\u0301’s', data: 'add0f0f9a3f72f44fa8fbb1fd89ff2f83b'},
  {by: 'that app from a hidden field', password: 'don’t “lose”—me…', data: '2de6c72640e3f00e94d0ccea4e9004342a'},
  {by: 'that app while it showed', password: `don't "lose"--me...`, data: '7ad6908feadd7c7fb313f93099e3e266bd'},
])('opens for $password what was stored by $by', async ({password, data}) => {
  const kdf = {name: 'PBKDF2', hash: 'SHA-256', rounds: 1, salt: '01010101'}
  const text = JSON.stringify({version: 1, kdf, cipher: {name: 'AES-GCM', iv: '02'.repeat(12)}, data})
  expect(await new Encryptor().decrypt(password, text)).toBe(7)
})

it('runs the slow hash once until it forgets', async () => {
  const hash = vi.spyOn(subtle, 'deriveKey')
  const encryptor = new Encryptor({remembersKeys: true, rounds: 1})
  const text = await encryptor.encrypt('password', 1)
  const other = await encryptor.encrypt('password', 1)
  expect(other).not.toBe(text)
  await encryptor.decrypt('password', text)
  expect(hash).toHaveBeenCalledTimes(1)

  await expect(encryptor.decrypt('wrong', text)).rejects.toThrow()
  encryptor.forget()
  await encryptor.decrypt('password', text)
  expect(hash).toHaveBeenCalledTimes(3)

  // A new password takes the place of the old one.
  await encryptor.encrypt('next', 1)
  await encryptor.decrypt('password', text)
  expect(hash).toHaveBeenCalledTimes(5)
})

it.each([{rounds: 2 ** 31}, {rounds: '1'}, {hash: 'SHA-1'}, {salt: null}])(
  'refuses a text that asks for %o before it starts the slow hash',
  async change => {
    const text = JSON.parse(await new Encryptor({rounds: 1}).encrypt('password', 1))
    const hash = vi.spyOn(subtle, 'deriveKey').mockRejectedValue(new Error('The hash was started'))
    onTestFinished(() => hash.mockRestore())
    const changed = JSON.stringify({...text, kdf: {...text.kdf, ...change}})
    await expect(new Encryptor().decrypt('password', changed)).rejects.toThrow('unknown form')
  },
)
