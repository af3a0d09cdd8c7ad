import {isRecord} from '@/core/foundation/isRecord'
import type {Encryptor} from '@/core/keyring/vault/encryptor'

/** Encrypts the password before the keychain gets it. The salt can be used but not read. */
export class SKCls {
  readonly encryptor: Pick<Encryptor, 'encrypt' | 'decrypt'>
  readonly #salt: string

  constructor({salt, encryptor}: {salt: string; encryptor: Pick<Encryptor, 'encrypt' | 'decrypt'>}) {
    this.encryptor = encryptor
    this.#salt = salt
    Object.freeze(this)
  }

  encryptPassword(password: string): Promise<string> {
    return this.encryptor.encrypt(this.#salt, {password})
  }

  async decryptPassword(text: string): Promise<{password: string}> {
    const value = await this.encryptor.decrypt(this.#salt, text)
    if (!isPasswordRecord(value)) throw new Error('The keychain holds no password')
    return value
  }
}

function isPasswordRecord(value: unknown): value is {password: string} {
  return isRecord(value) && typeof value.password === 'string'
}
