import {getRandomValues, subtle as nativeSubtle, randomUUID as nativeUUID} from 'react-native-quick-crypto'

export const subtle = nativeSubtle

export function randomBytes(length: number): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(length)
  getRandomValues(bytes)
  return bytes
}

export function randomUUID(): string {
  return nativeUUID()
}

export function provideGlobalRandomValues() {
  if (!globalThis.crypto) Object.assign(globalThis, {crypto: {getRandomValues}})
}
