/** The codec of animated QR codes. It is heavy, and wants the `Buffer` of Node.js to exist before it runs. */
export async function loadBcUr() {
  const {Buffer} = await import('buffer')
  globalThis.Buffer ??= Buffer
  return import('@ngraveio/bc-ur')
}
