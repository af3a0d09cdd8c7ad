/** WebCrypto: slow hashes and AES run natively everywhere. */
export const subtle = globalThis.crypto.subtle

export function randomBytes(length: number): Uint8Array<ArrayBuffer> {
  return globalThis.crypto.getRandomValues(new Uint8Array(length))
}

export function randomUUID(): string {
  return globalThis.crypto.randomUUID()
}

/**
 * Makes sure that `crypto.getRandomValues` is a global. The curve library looks for it once, when it loads, and
 * silently does without its blinding of secret keys otherwise. Only phones lack it.
 */
export function provideGlobalRandomValues() {}
