import {gzipSync} from 'node:zlib'
import {UR, UREncoder} from '@ngraveio/bc-ur'
import {Encryptor} from '@/core/keyring/vault/encryptor'
import {EXTENSION_PASSWORD, EXTENSION_WALLET} from './extensionWallet'

const BYTES_PER_PART = 200

/** The first parts hold one piece of the bytes each. The later rounds mix several, and so make up for missed ones. */
export function toParts(bytes: Buffer, rounds = 1): string[] {
  const encoder = new UREncoder(new UR(bytes, 'bytes'), BYTES_PER_PART)
  return Array.from({length: encoder.fragmentsLength * rounds}, () => encoder.nextPart())
}

/** The texts of the QR codes that the extension shows in turn. */
export async function makeSyncCode(rounds = 1): Promise<string[]> {
  const {keyrings, ...settings} = EXTENSION_WALLET
  const vault: unknown = JSON.parse(await new Encryptor().encrypt(EXTENSION_PASSWORD, keyrings))
  return toParts(gzipSync(JSON.stringify({vault, ...settings})), rounds)
}
